#pragma once

#include <condition_variable>
#include <mutex>
#include <string>
#include <string_view>

namespace engine {

// A file in memory that one thread reads while another still fills it.
class GrowingFile {
public:
    void append(std::string_view bytes);
    // Nothing more will come: the file is whole, or it failed.
    void finish(bool whole);

    // Reads on from a place, waiting for bytes to come: how many were read, 0 at the end, -1 after a failure.
    int read(size_t place, char* target, int most) const;

private:
    mutable std::mutex mutex_;
    mutable std::condition_variable more_;
    std::string bytes_;
    enum class State { Growing, Whole, Failed } state_ = State::Growing;
};

}  // namespace engine
