/*
 * Lays out copies of a template in rows, one after the other, each playing an animation and, if
 * asked, going when it is over. update starts the runs, and each is a layOut routine that carries
 * on by itself from frame to frame, so several can overlap. put makes a part at the place from
 * placeOf, with a tint mixed from its position.
 */
#include "game/common/ui/PartsLocator.h"

#include <deque>

#include "engine/animation/Animator.h"
#include "engine/assets/values.h"
#include "engine/canvas/Graphic.h"
#include "engine/space/Renderable.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"

namespace Ashgrove::Common::UI {

using engine::frameTime;
using engine::Node;
using engine::Ref;

void PartsLocator::update() {
    time_ += frameTime().delta;
    if (time_ < startDelay) return;
    // The first run starts in any case, later ones only with emitterRoop above 0. A long frame can
    // start several at once.
    for (; (runs_ == 0 || emitterRoop > 0) && timeOf(runs_) >= 0; ++runs_) run(layOut(runs_));
}

engine::Routine PartsLocator::layOut(int number) {
    std::deque<std::pair<Ref<Node>, float>> present;  // and when each goes
    const float headStart = timeOf(number);
    const int count = rowMax * colMax;
    for (int next = 0; next < count || !present.empty(); co_await engine::nextFrame) {
        const float time = timeOf(number);
        for (; next < count && float(next) * delayTime <= time; ++next) {
            const float begins = float(next) * delayTime;
            // Leaves out parts that were due long before the run began. With a delayTime of 0.1
            // and a head start of 0.35, part 2 is 0.15 late and left out, while part 3 is 0.05
            // late and made.
            if (skipTimeOnly && headStart - begins >= delayTime) continue;
            if (remove && time - begins >= animTime) continue;
            const auto part = put(placeOf(next), time - begins);
            // Parts begin in rising order and last equally long, so the front is the next to go.
            if (remove) present.emplace_back(part, begins + animTime);
        }
        for (; !present.empty() && present.front().second <= time; present.pop_front())
            present.front().first->destroy();
    }
    co_await engine::seconds(0.2f);
    isDone_ = true;
}

// rowMax is the number of parts in a row: with 4, part 6 is in column 2 of row 1. Each further row
// adds rowHeight but takes one move off in y and z.
glm::vec3 PartsLocator::placeOf(int part) const {
    const glm::vec3 nextRow(0, rowHeight - move.y, -move.z);
    return initialPos + move * float(part % rowMax) + nextRow * float(part / rowMax);
}

Ref<Node> PartsLocator::put(glm::vec3 pos, float age) const {
    const Ref<Node> part = engine::Template::find(parts)->create(partsRoot);
    part->setLocalPosition(pos);
    for (const auto& renderable : part->below<engine::Renderable>(true)) renderable->setSortingOrder(PartsOrderInLayer);
    // An empty x range in colorTop means no tint.
    if (colorTop.x_min < colorTop.x_max)
        for (const auto& graphic : part->below<engine::Graphic>(true)) graphic->setColor(tint(pos));
    const auto animator = part->get<engine::Animator>();
    animator->speed = 1 / animTime;
    // A late part starts part of the way in: an age of 0.5 with an animTime of 2 gives 0.25.
    // animTime must not be 0.
    animator->play(animName, age / animTime);
    return part;
}

engine::Color PartsLocator::ColorSet::at(float x) const {
    return left + (right - left) * std::clamp((x - x_min) / (x_max - x_min), 0.0f, 1.0f);
}

// Mixes along x on both edges, then between them along y, so the two y values must differ.
// Positions outside take the colour of the nearest edge.
engine::Color PartsLocator::tint(glm::vec3 pos) const {
    const engine::Color top = colorTop.at(pos.x), bottom = colorBottom.at(pos.x);
    const float share = (pos.y - colorBottom.y) / (colorTop.y - colorBottom.y);
    return bottom + (top - bottom) * std::clamp(share, 0.0f, 1.0f);
}

bool readValue(std::string_view text, PartsLocator::ColorSet& value) {
    using engine::readValue;
    // Expects x_min, x_max, y, left and right, parted by commas. Reading stops at the first bad
    // part, and the fields before it have then been written already.
    const auto parts = engine::split(text, ',');
    return parts.size() == 5 && readValue(parts[0], value.x_min) && readValue(parts[1], value.x_max) &&
           readValue(parts[2], value.y) && readValue(parts[3], value.left) && readValue(parts[4], value.right);
}

}  // namespace Ashgrove::Common::UI
