/*
 * Decodes a sound file that lies in memory into 16-bit samples with libsndfile, and makes silent
 * waves. The library reaches the bytes through the callbacks in `memory`, which work on a Reader
 * that lives for one decode() call.
 */
#include "engine/sound/Wave.h"

#include <sndfile.h>

#include <cstring>

namespace engine {
namespace {

struct Reader {
    // Not owned: the bytes must stay until decode() returns.
    std::string_view file;
    sf_count_t place = 0;
};

SF_VIRTUAL_IO memory{
    .get_filelen = [](void* user) { return sf_count_t(static_cast<Reader*>(user)->file.size()); },
    .seek =
        [](sf_count_t offset, int from, void* user) {
            auto& [file, place] = *static_cast<Reader*>(user);
            const sf_count_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? place : sf_count_t(file.size());
            // The place stays within the file, so the read below can't get a negative count. In a
            // file of 100 bytes, 20 past the end gives 100.
            return place = std::clamp<sf_count_t>(start + offset, 0, sf_count_t(file.size()));
        },
    .read =
        [](void* target, sf_count_t count, void* user) {
            auto& [file, place] = *static_cast<Reader*>(user);
            // At the end this becomes 0, which tells the library that nothing is left.
            count = std::min(count, sf_count_t(file.size()) - place);
            std::memcpy(target, file.data() + place, size_t(count));
            place += count;
            return count;
        },
    .write = nullptr,
    .tell = [](void* user) { return static_cast<Reader*>(user)->place; },
};

}  // namespace

// Also null when the file opens but yields no samples.
std::shared_ptr<const Wave> Wave::decode(std::string_view file) {
    Reader reader{file};
    SF_INFO info{};
    SNDFILE* sound = sf_open_virtual(&memory, SFM_READ, &info, &reader);
    if (!sound) return nullptr;
    auto wave = std::make_shared<Wave>();
    if (info.channels == 1 || info.channels == 2) {
        wave->channels = info.channels;
        wave->rate = info.samplerate;
        // A packed sound may be louder than it was; as whole numbers its peaks would come out at the bottom.
        float part[4096];
        // Counts single floats, not pairs; 4096 is even, so a stereo pair isn't split between two
        // reads. A sample of 1.5 is cut to 1 and stored as 32767.
        while (const sf_count_t read = sf_read_float(sound, part, std::size(part)))
            for (const float sample : std::span(part, size_t(read)))
                wave->samples.push_back(int16_t(std::clamp(sample, -1.0f, 1.0f) * 32767));
    }
    sf_close(sound);
    return wave->samples.empty() ? nullptr : wave;
}

std::shared_ptr<const Wave> Wave::silence(float seconds) {
    auto wave = std::make_shared<Wave>();
    // New elements are 0, which is silence; one second is 44100 samples in one channel.
    wave->samples.resize(size_t(float(wave->rate) * seconds));
    return wave;
}

}  // namespace engine
