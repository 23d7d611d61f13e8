/*
 * Places everything that stands over the units on the canvas. Refresh and popUp make or reuse the
 * parts, and lateUpdate moves them each frame. A position goes from the stage through project,
 * which gives nothing for a point that can't be seen, to put, which clamps the part into the room
 * or hides it. The caller sets stage and marks; without a stage, lateUpdate does nothing.
 */
#include "game/battle/hud/field/FieldView.h"

#include "engine/canvas/Canvas.h"
#include "engine/space/Camera.h"
#include "game/battle/hud/parts/Panel.h"
#include "game/battle/rules/ModelGroup.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Scenes::Battle::UI {

void FieldView::Refresh(const ModelGroup& enemies, Gauge::Change change) {
    // Compares the units by address and in order, so the same enemies in another order also get
    // new gauges.
    if (!std::ranges::equal(gauges_, enemies.units(), {}, [](const auto& gauge) { return &gauge->TargetDevil(); })) {
        for (const auto& gauge : std::exchange(gauges_, {})) gauge->node().destroy();
        for (const ModelDevil* enemy : enemies) gauges_.push_back(EnemyGaugeItemView::Create(*enemy, gauges));
    }
    for (const auto& gauge : gauges_) gauge->Refresh(change);
}

Ref<EnemyGaugeItemView> FieldView::gaugeOf(const ModelDevil& enemy) const {
    for (const auto& gauge : gauges_)
        if (&gauge->TargetDevil() == &enemy) return gauge;
    return {};
}

bool FieldView::isFading() const {
    return std::ranges::any_of(gauges_, [](const auto& gauge) { return gauge->isFading(); });
}

void FieldView::popUp(const Overlay::Hit& hit) {
    // An idle pop-up of the same look is used again, and a new one is made only if there is none.
    auto idle = std::ranges::find_if(popUps_, [&](const auto& one) { return one->isFor(hit.type); });
    if (idle == popUps_.end()) idle = popUps_.insert(idle, HitPopup::create(hit.type, popUps));
    // Hits that follow each other closely stand side by side, not on top of each other.
    const auto fresh = std::ranges::count_if(popUps_, [&](const auto& one) { return one->isOver(hit.unit); });
    constexpr glm::vec2 shifts[] = {{0, 0}, {44, 52}, {-44, -48}, {-40, 92}, {48, -84}};
    HitPopup& popUp = **idle;
    popUp.start(hit, shifts[size_t(fresh) % std::size(shifts)]);
    // Placed right away, so that a reused pop-up doesn't show at its former position until
    // lateUpdate.
    put(popUp.node(), project(hit.point), popUp.shift());
    lastPopUp_ = &popUp.node();
}

Ref<Node> FieldView::spotOn(const ModelDevil& unit, size_t spot) const {
    put(*spots[spot], project(stage->figure(unit).aim));
    return spots[spot];
}

void FieldView::attach(Node& part, const ModelDevil& unit) {
    part.setParent(popUps, false);
    put(part, overHead(unit));
}

void FieldView::follow(Node& part, const ModelDevil& unit) {
    attach(part, unit);
    // Followers whose part is gone are dropped here, and lateUpdate skips them until then.
    std::erase_if(followers_, [](const auto& follower) { return !follower.first; });
    followers_.emplace_back(&part, &unit);
}

std::optional<glm::vec2> FieldView::project(glm::vec3 point) const {
    const auto camera = stage->camera();
    if (!camera) return {};
    const glm::vec3 seen = Utility::ObjectUtil::worldToScreenPoint(*camera, point);
    if (seen.z <= 0) return {};
    return node().above<engine::Canvas>()->toLocal(seen, node());
}

// Takes the height from the model's top and the rest from the aim point. Without a model there is
// no place.
std::optional<glm::vec2> FieldView::overHead(const ModelDevil& unit) const {
    const Stage::Figure figure = stage->figure(unit);
    return figure.model ? project({figure.aim.x, figure.top, figure.aim.z}) : std::nullopt;
}

// Hides by scale and leaves the active state alone, because that tells whether a pop-up is idle.
// Only the horizontal distance decides. In a room 800 wide around 0, a place at 430 is within 440
// and counts as in view; a part 100 wide is then clamped to 350. At 445 it would be hidden.
void FieldView::put(Node& part, std::optional<glm::vec2> place, glm::vec2 offset, float above) const {
    const glm::vec2 half = room->rect()->size() / 2.0f, middle = room->localPosition();
    const bool isInView = place && std::abs(place->x - middle.x) < half.x + 40;
    part.setLocalScale(glm::vec3(isInView ? 1 : 0));
    if (!isInView) return;
    // A part larger than the room gets a reach of 0 and sits in the middle.
    const glm::vec2 reach = glm::max(half - part.rect()->size() / 2.0f, glm::vec2(0));
    part.setLocalPosition({glm::clamp(*place + offset, middle - reach, middle + reach - glm::vec2(0, above)), 0});
}

void FieldView::lateUpdate() {
    if (!stage) return;
    const auto isSeen = [this](const ModelDevil* unit) { return unit && stage->figure(*unit).isGaugeShown; };
    const ModelDevil* talker = isSeen(marks.talker) ? marks.talker : nullptr;
    btnTalk->node().setActive(talker != nullptr);
    if (talker) put(btnTalk->node(), overHead(*talker), {0, 72});
    for (const auto& gauge : gauges_) {
        const ModelDevil& enemy = gauge->TargetDevil();
        constexpr float talkHeight = 66;  // which the icon takes above the gauge
        // The talker's gauge stops 66 lower at the room's upper edge, which leaves space for the
        // icon.
        put(gauge->node(), marks.hasGauges && isSeen(&enemy) ? overHead(enemy) : std::nullopt, {0, 22},
            &enemy == talker ? talkHeight : 0);
        gauge->offer(marks.isChoosing && !enemy.IsDead());
    }
    for (const auto& popUp : popUps_)
        if (!popUp->isIdle()) put(popUp->node(), project(popUp->point()), popUp->shift());
    for (const auto& [part, unit] : followers_)
        if (part) put(*part, overHead(*unit));

    // A target that drops out of sight also clears marked_, so its marker enters anew when it
    // returns.
    const ModelDevil* aimedAt = isSeen(marks.target) ? marks.target : nullptr;
    if (std::exchange(marked_, aimedAt) != aimedAt) target->setActive(false);  // and it comes in anew
    target->setActive(aimedAt != nullptr);
    if (aimedAt) put(*target, project(stage->figure(*aimedAt).aim));
}

}  // namespace Ashgrove::Scenes::Battle::UI
