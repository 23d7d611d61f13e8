#include "engine/animation/waits.h"

#include "engine/base/Signal.h"

namespace engine {

namespace {

// Hears an animator's events as long as it lives itself: a routine can be stopped at any time.
struct EventListening {
    EventListening(Ref<Animator> to, Event<const AnimationEvent&>::Handler handler)
        : animator(to), number(to->onEvent.add(std::move(handler))) {}
    ~EventListening() {
        if (animator) animator->onEvent.remove(number);
    }
    EventListening(const EventListening&) = delete;

    Ref<Animator> animator;
    int number;
};

}  // namespace

Routine played(Ref<Animator> animator, std::string trigger, int event) {
    if (!animator) co_return;
    const Signal heard;
    const EventListening listening(animator, [heard, event](const AnimationEvent& sent) {
        if (sent.action.empty() && (event == anyEvent || sent.number == event)) heard();
    });
    animator->trigger(trigger);
    while (animator && animator->isLive() && !heard.hasCome()) co_await nextFrame;
}

Routine reached(Ref<Animator> animator, std::string state) {
    while (animator && animator->isLive() && animator->state() != state) co_await nextFrame;
}

}  // namespace engine
