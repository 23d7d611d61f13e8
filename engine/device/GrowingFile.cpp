/*
 * Passes bytes from a filling thread to a reading one. A read sleeps until there is something
 * beyond its place or the filling has ended, and a failure hides even the bytes that did arrive.
 */
#include "engine/device/GrowingFile.h"

#include <cstring>

namespace engine {

void GrowingFile::append(std::string_view bytes) {
    const std::lock_guard lock(mutex_);
    bytes_ += bytes;
    more_.notify_all();
}

void GrowingFile::finish(bool whole) {
    const std::lock_guard lock(mutex_);
    if (state_ == State::Growing) state_ = whole ? State::Whole : State::Failed;
    more_.notify_all();
}

int GrowingFile::read(size_t place, char* target, int most) const {
    std::unique_lock lock(mutex_);
    more_.wait(lock, [&] { return place < bytes_.size() || state_ != State::Growing; });
    if (state_ == State::Failed) return -1;
    // With 10 bytes there, place 8 and most 4 give 2.
    const size_t count = place < bytes_.size() ? std::min(size_t(most), bytes_.size() - place) : 0;
    std::memcpy(target, bytes_.data() + place, count);
    return int(count);
}

}  // namespace engine
