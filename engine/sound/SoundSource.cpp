/*
 * Looks a cue up in the current mixer's sheet and plays it on the source's own player. As the
 * sound may still be decoding, a routine waits for it frame by frame.
 */
#include "engine/sound/SoundSource.h"

#include "engine/base/files.h"
#include "engine/sound/Wave.h"
#include "engine/world/waits.h"

namespace engine {

template <class Key>
void SoundSource::playCue(Key key) {
    // Also ends the wait for an earlier sound, which might otherwise begin later in place of this
    // one.
    stop();
    const auto sheet = SoundMixer::current().sheet(cueSheet);
    const Cue* cue = sheet ? sheet->find(key) : nullptr;
    cue_ = cue ? cue->name : "";
    if (cue)
        beginning_ = run(begin(sheet->sound(*cue), cue->volume, cue->loops));
    else
        player_.play(Wave::silence(1));
}

Routine SoundSource::begin(CueSheet::Sound sound, float volume, bool loops) {
    while (!isReady(sound)) co_await nextFrame;
    player_.play(sound.get(), volume, loops);
}

void SoundSource::stop() {
    beginning_.stop();
    player_.stop();
}

void SoundSource::play(int id) { playCue(id); }

void SoundSource::play(std::string_view name) { playCue(name); }

}  // namespace engine
