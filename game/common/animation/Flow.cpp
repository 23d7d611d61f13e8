/*
 * Runs a tree of steps one frame at a time: Next passes down from the root, and its answer tells
 * the parent whether to come back.
 */
#include "game/common/animation/Flow.h"

#include "engine/world/World.h"

namespace Ashgrove::Common::Flow {

bool Step::Next() {
    if (auto* routine = std::get_if<engine::Routine>(&what_)) return routine->next();
    if (auto* set = std::get_if<EnumeratorSet*>(&what_)) return (*set)->Next();
    if (const auto* call = std::get_if<std::function<void()>>(&what_); call && *call && !isCalled_) {
        (*call)();
        isCalled_ = true;
    }
    return false;
}

void Step::Reset() {
    if (std::holds_alternative<engine::Routine>(what_)) throw std::logic_error("a routine can't start again");
    if (auto* set = std::get_if<EnumeratorSet*>(&what_)) (*set)->Reset();
    isCalled_ = false;
}

void EnumeratorSet::Reset() {
    for (Step& step : steps_) step.Reset();
}

bool Sequence::Next() {
    if (current_ >= steps_.size()) return false;
    // Two calls take two frames: the first gives true because a step is left, the second false.
    return steps_[current_].Next() || ++current_ < steps_.size();
}

void Sequence::Reset() {
    current_ = 0;
    EnumeratorSet::Reset();
}

void Sequence::Clear() {
    EnumeratorSet::Clear();
    current_ = 0;
}

bool Concurrent::Next() {
    bool more = false;
    // The |= doesn't stop at the first true, so each step gets its frame.
    for (size_t i = 0; i < steps_.size(); ++i) more |= steps_[i].Next();
    return more;
}

engine::Routine WaitFor::seconds(float seconds, float timeScale) {
    // At a timeScale of 2, one second is over after half a second.
    for (; seconds > 0; seconds -= timeScale * engine::frameTime().delta) co_await engine::nextFrame;
}

void Process::clear() {
    // Dropped first, since it may point to a set that the program is about to clear.
    root_ = {};
    if (program_) program_->clear();
}

}  // namespace Ashgrove::Common::Flow
