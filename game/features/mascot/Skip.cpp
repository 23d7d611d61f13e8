/*
 * Holds the two waits that a mascot's script is made of, one for a clip and one for a tap. Both
 * look at the shared skip object in every frame, so it must not be null.
 */
#include "game/features/mascot/Skip.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"

namespace Ashgrove::Game::LoginBonus {

Routine playHurried(Ref<engine::Animator> animator, std::string trigger, SkipRef skip, int event) {
    constexpr float hurried = 1000;
    const engine::RunningRoutine clip = animator->Component::run(engine::played(animator, trigger, event));
    // Only a short skip counts here; a full skip doesn't cut the clip off.
    for (; clip.isRunning(); co_await engine::nextFrame)
        if (skip->IsShortSkip) animator->speed = hurried;
    // The animator is checked again because it may be gone by now. Its later clips must run at
    // normal speed.
    if (animator) animator->speed = 1;
}

Routine waitForTouch(Ref<engine::Button> area, SkipRef skip) {
    const engine::Signal touched;
    const int listening = area->onClick.add(touched);
    area->node().setActive(true);
    while (!touched.hasCome() && !skip->IsSkip) co_await engine::nextFrame;
    area->onClick.remove(listening);
    area->node().setActive(false);
}

}  // namespace Ashgrove::Game::LoginBonus
