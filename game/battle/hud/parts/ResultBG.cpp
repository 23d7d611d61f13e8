/*
 * Starts waves of parts on a clock of its own, and each wave runs as a routine that creates its
 * parts, places them in the grid and removes them.
 */
#include "game/battle/hud/parts/ResultBG.h"

#include <deque>

#include "engine/templates/Template.h"
#include "engine/world/World.h"

namespace Ashgrove::Scenes::Battle::UI {

void ResultBG::update() {
    time_ += engine::frameTime().delta;
    if (time_ < startDelay) return;
    // Says how far the next wave should already be: with 10 seconds between waves and a skipTime
    // of 3, the first starts 3 seconds in and the second comes 7 seconds later.
    const auto overdue = [this] { return time_ - startDelay + skipTime - float(waves_) * emitterRoop; };
    for (; !IsDone() && overdue() >= 0; ++waves_) run(wave(overdue()));
}

glm::vec3 ResultBG::placeOf(int part) const {
    // With 3 in a row, part 5 is moved two steps along and one row up.
    return initialPos + move * float(part % rowMax) + glm::vec3(0, rowHeight * float(part / rowMax), 0);
}

Routine ResultBG::wave(float headStart) {
    std::deque<std::pair<Ref<Node>, float>> shown;  // and when each is over
    int next = 0;
    for (float time = headStart; next < rowMax * colMax || !shown.empty(); time += engine::frameTime().delta) {
        for (; next < rowMax * colMax && float(next) * delayTime <= time; ++next) {
            const float begins = float(next) * delayTime;
            // With a head start of 3 and a delay of 1, skipTimeOnly leaves out parts 0 to 2.
            if (headStart - begins >= (skipTimeOnly ? delayTime : animTime)) continue;
            const auto part = parts->create(&node());
            part->setLocalPosition(placeOf(next));
            const auto animator = part->get<engine::Animator>();
            animator->play(animName, std::min((time - begins) / animTime, 1.0f));
            animator->speed = animator->length() / animTime;
            if (remove) shown.emplace_back(part, begins + animTime);
        }
        for (; !shown.empty() && shown.front().second <= time; shown.pop_front()) shown.front().first->destroy();
        co_await engine::nextFrame;
    }
}

}  // namespace Ashgrove::Scenes::Battle::UI
