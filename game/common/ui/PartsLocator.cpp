#include "game/common/ui/PartsLocator.h"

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
    if (startDelay > 0) {
        startDelay -= frameTime().delta;
        return;
    }
    startTime_ += frameTime().delta;
    if (emitterRoop <= 0) {
        if (!std::exchange(ranOnce_, true)) run(layOut(startTime_));
        return;
    }
    for (; emitterRoop < startTime_; startTime_ -= emitterRoop) run(layOut(startTime_ - emitterRoop));
}

engine::Routine PartsLocator::layOut(float time) {
    const int count = rowMax * colMax;
    // Without a delay all are there at once.
    const int together =
        delayTime > 0 ? std::clamp(int(std::ceil(animTime / delayTime)), 1, std::max(count, 1)) : count;
    std::vector<Ref<Node>> present(size_t(std::max(together, 1)));
    const auto takeAway = [&](size_t slot) {
        if (remove && present[slot]) present[slot]->destroy();
    };
    const glm::vec3 nextRow(0, rowHeight - move.y, -move.z);
    for (int i = 0; i < count; ++i) {
        if (!skipTimeOnly || time < delayTime) {
            const size_t slot = size_t(i) % present.size();
            takeAway(slot);
            present[slot] = place(initialPos + move * float(i % rowMax) + nextRow * float(i / rowMax), time);
        }
        if (time > delayTime) {
            time -= delayTime;
        } else if (delayTime > 0) {
            co_await engine::seconds(delayTime);
            time = frameTime().delta;
        }
    }
    for (size_t i = 0; remove && i < present.size(); ++i) {
        takeAway((size_t(count) + i) % present.size());
        co_await engine::seconds(delayTime);
    }
    co_await engine::seconds(0.2f);
    isDone_ = true;
}

Ref<Node> PartsLocator::place(glm::vec3 pos, float time) const {
    const Ref<Node> part = engine::Template::find(parts)->create(partsRoot);
    part->setLocalPosition(pos);
    for (const auto& renderable : part->below<engine::Renderable>(true)) renderable->setSortingOrder(PartsOrderInLayer);
    if (colorTop.x_min < colorTop.x_max)
        for (const auto& graphic : part->below<engine::Graphic>(true)) graphic->setColor(tint(pos));
    const auto animator = part->get<engine::Animator>();
    animator->speed = 1 / animTime;
    animator->play(animName, std::fmod(time, animTime) / animTime);
    return part;
}

engine::Color PartsLocator::ColorSet::at(float x) const {
    return left + (right - left) * std::clamp((x - x_min) / (x_max - x_min), 0.0f, 1.0f);
}

engine::Color PartsLocator::tint(glm::vec3 pos) const {
    const engine::Color top = colorTop.at(pos.x), bottom = colorBottom.at(pos.x);
    const float share = (pos.y - colorBottom.y) / (colorTop.y - colorBottom.y);
    return bottom + (top - bottom) * std::clamp(share, 0.0f, 1.0f);
}

bool readValue(std::string_view text, PartsLocator::ColorSet& value) {
    using engine::readValue;
    const auto parts = engine::split(text, ',');
    return parts.size() == 5 && readValue(parts[0], value.x_min) && readValue(parts[1], value.x_max) &&
           readValue(parts[2], value.y) && readValue(parts[3], value.left) && readValue(parts[4], value.right);
}

}  // namespace Ashgrove::Common::UI
