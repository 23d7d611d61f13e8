/*
 * Keeps one sign for each ailment of a unit and shows them in turn. show brings the list in line
 * with the unit, and update moves from one sign to the next by fading the old one out first. A
 * bound unit has its animator held still as well.
 */
#include "game/battle/view/ConditionEffect.h"

#include <algorithm>

#include "engine/space/ParticleSystem.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "game/battle/rules/ModelDevil.h"
#include "game/battle/view/Effects.h"
#include "game/battle/view/LinkPosition.h"
#include "game/battle/view/Shaker.h"

namespace Ashgrove::Scenes::Battle {
namespace {

// The index is the number of the Status, so the order must match it and the length must match
// effects_.
constexpr const char* BadPath[] = {"",
                                   "eff_status_poison.prefab",
                                   "eff_status_bind.prefab",
                                   "eff_status_charm.prefab",
                                   "eff_status_close.prefab",
                                   "eff_status_curse.prefab",
                                   "eff_status_infirmity.prefab"};
constexpr float signTime = 1.1f, signFadeTime = 0.4f;

}  // namespace

void ConditionEffect::show(const UnitGeometry& unit) {
    for (size_t type = 1; type < effects_.size(); ++type) {
        const bool has = unit.unit->hasBadStatus(Status(type));
        if (has && !effects_[type]) add(type, unit);
        if (has || !effects_[type]) continue;
        // The sign on screen leaves the list at once but lives on in shown_ until it has faded;
        // one that waits its turn can go now.
        const auto effect = std::exchange(effects_[type], {});
        effect == shown_ ? fadeOut() : effect->destroy();
    }
    const bool isBound = unit.unit->hasBadStatus(Status::Bind);
    if (isBound == bool(bound_)) return;
    // Lets the animator run again, which update had stopped.
    if (bound_) bound_->speed = 1;
    bound_ = isBound ? unit.animator : nullptr;
    Shaker::of(unit).isEndless = isBound;
}

void ConditionEffect::add(size_t type, const UnitGeometry& unit) {
    const auto kind = findPrefab(BadPath[type]);
    if (!kind) return;
    const auto effect = effects_[type] = kind->create(&node());
    effect->setName(BadPath[type]);
    effect->add<LinkPosition>()->Init(Status(type) == Status::Bind ? unit.viewPoint : unit.head);
    if (const auto status = effect->get<EffectStatus>()) status->InitParticle(unit.radius / unit.scale);
    play(type);
}

void ConditionEffect::play(size_t type) {
    // A sign still in the list is hidden for its next turn. One that has left it is held by shown_
    // alone and is destroyed, also when a new sign of the same type has already taken its slot.
    if (shown_) shown_ == effects_[current_] ? shown_->setActive(false) : shown_->destroy();
    current_ = type;
    shown_ = effects_[type];
    if (shown_) shown_->setActive(true);
    isFading_ = false;
    playTime_ = 0;
}

void ConditionEffect::fadeOut() {
    for (const auto& particles : shown_->below<engine::ParticleSystem>()) particles->stop();
    isFading_ = true;
    playTime_ = 0;
}

void ConditionEffect::update() {
    // Another animation may have started on the unit since, so the stiff pose is set again
    // whenever the state or speed has changed.
    if (bound_ && (bound_->speed > 0 || bound_->state() != "damage")) {
        bound_->play("damage", 0.1f);
        bound_->speed = 0;
    }
    if (!shown_) return;
    playTime_ += engine::frameTime().delta;
    if (playTime_ < (isFading_ ? signFadeTime : signTime)) return;
    size_t next = none;
    // Counts down so that the nearest following sign is written last: with signs 2 and 5 and 2
    // showing, step 7 finds 2 and step 3 then finds 5. A sign that is alone finds itself and
    // stays.
    for (size_t step = effects_.size(); step > 0; --step)
        if (const size_t type = (current_ + step) % effects_.size(); effects_[type]) next = type;
    if (isFading_) return play(next);
    playTime_ = 0;
    if (next != current_) fadeOut();
}

void EffectStatus::InitParticle(float radius) {
    for (const auto& particles : node().below<engine::ParticleSystem>(true)) {
        // Multiplies what is there, so call it once for each sign. A radius of 2 with a scale of
        // 0.8 gives 1.6, while a radius of 1 gives 0.8, which is raised to 1.
        particles->startSize *= std::max(1.0f, radius * scaleStartSize);
        particles->radius *= std::max(1.0f, radius * scaleShapeRadius);
    }
}

}  // namespace Ashgrove::Scenes::Battle
