#pragma once

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <optional>
#include <vector>

namespace engine {

class GrowingFile;

// A film that a thread of its own decodes, a little ahead of what is shown.
class Film {
public:
    static constexpr int soundRate = 44100;
    static constexpr size_t picturesForSound = 60;  // where a file keeps its sound far behind its pictures

    // Opened by a library that is loaded with the first film: all its decoders would make every start slower.
    static std::unique_ptr<Film> open(const std::shared_ptr<GrowingFile>& file);
    virtual ~Film() = default;

    std::unique_lock<std::mutex> lock() { return std::unique_lock(mutex_); }
    void wantMore() { room_.notify_all(); }

    // What there is so far, under the lock.
    struct Picture {
        double time = 0;  // seconds from the start
        std::vector<uint8_t> pixels;
    };
    struct Failure {
        int code, detail;
    };
    enum class State { Opening, Decoding, Done, Failed } state = State::Opening;
    std::optional<Failure> failure;
    int width = 0, height = 0;
    bool hasSound = false;
    bool soundIsShort = false;  // the main thread waits for it
    std::deque<Picture> pictures;
    std::vector<int16_t> sound;  // in stereo

protected:
    std::mutex mutex_;
    std::condition_variable room_;
};

}  // namespace engine
