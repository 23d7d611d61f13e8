#include "engine/sound/SoundSource.h"

#include "engine/sound/CueSheet.h"
#include "engine/sound/Wave.h"

namespace engine {

template <class Key>
void SoundSource::playCue(Key key) {
    const auto sheet = SoundMixer::current().sheet(cueSheet);
    const Cue* cue = sheet ? sheet->find(key) : nullptr;
    if (cue)
        player_.play(sheet->wave(*cue), cue->volume);
    else
        player_.play(Wave::silence(1));
}

void SoundSource::play(int id) { playCue(id); }

void SoundSource::play(std::string_view name) { playCue(name); }

}  // namespace engine
