#include "engine/base/log.h"

#include <cstdio>
#include <deque>
#include <memory>
#include <mutex>

namespace engine {
namespace {

std::recursive_mutex mutex;
LogListener* listener = nullptr;
std::deque<std::string> recentLines;

}  // namespace

void log(LogLevel level, std::string_view text) {
    const std::lock_guard lock(mutex);
    if (LogListener* const hearer = listener) {
        // What it logs itself goes to the one before it, which is how it passes a line on.
        const std::shared_ptr<void> restore(nullptr, [hearer](void*) { listener = hearer; });
        listener = hearer->previous_;
        return hearer->callback_(level, text);
    }
    static constexpr const char* names[] = {"", "warning: ", "error: "};
    std::fprintf(stderr, "%s%.*s\n", names[int(level)], int(text.size()), text.data());
    recentLines.push_back(names[int(level)] + std::string(text) + '\n');
    if (recentLines.size() > 500) recentLines.pop_front();
}

std::string recentLog() {
    const std::lock_guard lock(mutex);
    std::string all;
    for (const std::string& line : recentLines) all += line;
    return all;
}

LogListener::LogListener(Callback callback) : callback_(std::move(callback)) {
    const std::lock_guard lock(mutex);
    previous_ = listener;
    listener = this;
}

LogListener::~LogListener() {
    const std::lock_guard lock(mutex);
    listener = previous_;
}

}  // namespace engine
