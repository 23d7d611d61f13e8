#include "engine/animation/waits.h"

#include "engine/base/Signal.h"

namespace engine {

Routine played(Ref<Animator> animator, std::string trigger, int event) {
    if (!animator) co_return;
    const Signal heard;
    const int listening = animator->onEvent.add([heard, event](const AnimationEvent& sent) {
        if (sent.action.empty() && (event == anyEvent || sent.number == event)) heard();
    });
    animator->trigger(trigger);
    while (animator && animator->isLive() && !heard.hasCome()) co_await nextFrame;
    if (animator) animator->onEvent.remove(listening);
}

Routine reached(Ref<Animator> animator, std::string state) {
    while (animator && animator->isLive() && animator->state() != state) co_await nextFrame;
}

}  // namespace engine
