/*
 * Loads, creates and clears away the effects of a battle. Each created effect hangs below the view
 * and is listed with its duration, which checkTemporary counts down until the node is destroyed.
 * The attributes on a prefab, where it has them, decide on size, camera shake, trembling and where
 * its parts go.
 */
#include "game/battle/view/Effects.h"

#include "engine/space/Light.h"
#include "engine/space/ParticleSystem.h"
#include "engine/templates/Template.h"
#include "framework/ab/Manager.h"
#include "game/battle/assetNames.h"
#include "game/battle/view/LinkPosition.h"
#include "game/battle/view/Shaker.h"
#include "game/battle/view/View.h"
#include "game/common/settings/graphics.h"
#include "game/common/sound/se/Player.h"

namespace Ashgrove::Scenes::Battle {

std::shared_ptr<const engine::Template> findPrefab(std::string_view name) {
    // Templates are found without the file ending: "eff_status_bind.prefab" becomes
    // "eff_status_bind". A name without a dot is used whole.
    return name.empty() ? nullptr : engine::Template::find(std::string(name.substr(0, name.rfind('.'))));
}

engine::Routine Effects::load(std::vector<std::string> names) {
    // Drops names that are empty, already there as a template, or without data in the asset
    // manager, so a repeated load asks for nothing twice once the first has finished.
    std::erase_if(names, [](const std::string& name) {
        return name.empty() || findPrefab(name) || !ZORNFW::Ab::Manager::GetData(name);
    });
    if (!names.empty()) files_.push_back(co_await Common::Files::load(std::move(names)));
}

EffectSet Effects::create(std::string_view name) {
    const auto kind = findPrefab(name);
    // Without a prefab the set is empty, so callers check its node or attributes before use.
    if (!kind) return {};
    const auto node = kind->create(&view_.node());
    temporalObjects_.push_back({node, Game::EffectAttributes::getDuration(*node)});
    return {node, node->get<Game::EffectAttributes>()};
}

EffectSet Effects::createEffect(std::string_view name, const UnitGeometry& unit) {
    const EffectSet effect = create(name);
    if (!effect.node) return {};
    // Place, rotation and scale come before AdjustEffectTrans, which sets parts at points in the
    // world; moving or scaling the whole afterwards would carry them off.
    effect.node->setPosition(unit.model->position());
    effect.node->setRotation(unit.model->rotation());
    SetEffectScale(effect, unit);
    if (!effect.attributes) return effect;
    const Game::EffectAttributes& says = *effect.attributes;
    view_.viewCamera.setShake(says.shakeDuration, says.shakeStrength, says.hitDelay);
    AdjustEffectTrans(effect, unit);
    // A stop of 0 means no trembling. Otherwise the shaker gets a start and a length: from 0.2 to
    // 0.5 is a length of 0.3.
    if (says.trembleStop != 0) Shaker::of(unit).Init(says.trembleStart, says.trembleStop - says.trembleStart);
    return effect;
}

// An index outside the side, such as -1, gives an empty set.
EffectSet Effects::createEffect(std::string_view name, int target, bool playerGroup) {
    const auto units = view_.side(playerGroup);
    return target >= 0 && size_t(target) < units.size() ? createEffect(name, units[size_t(target)]) : EffectSet();
}

EffectSet Effects::createWorldEffect(std::string_view name, const UnitGeometry& caster) {
    // Unlike createEffect this leaves the whole where the prefab puts it, without scaling or
    // shaking; just the named parts follow the caster.
    const EffectSet effect = create(name);
    if (effect.attributes) AdjustEffectTrans(effect, caster);
    return effect;
}

float Effects::createEffectSummon(const UnitGeometry& unit, EffectSummon::Mode mode) {
    const bool comes = mode == EffectSummon::Mode::Normal;
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BTL_DVL_APR_VFX);
    // Back to full size first, because SetTarget takes the present scale as the full one.
    unit.model->setLocalScale(glm::vec3(unit.scale));
    const EffectSet effect = createEffect(comes ? Effect::SummonPath : Effect::RecallPath, unit);
    const auto summon = effect.node ? effect.node->get<EffectSummon>() : nullptr;
    // When there is no summon effect, a devil that comes is simply shown and one that goes is
    // hidden at once, with no time to wait.
    unit.model->setActive(comes || summon);
    if (!summon) return 0;
    summon->mode = mode;
    summon->SetTarget(unit.model);
    return summon->TimeTotal;
}

// Needs attributes that are there; both callers check. A part takes its point once, or gets a
// LinkPosition for the types with tracking.
void Effects::AdjustEffectTrans(const EffectSet& effect, const UnitGeometry& unit) const {
    using enum Game::EffectAttributes::PositionType;
    for (const auto& [name, type] : effect.attributes->posTypes) {
        const auto part = effect.node->findBelow(name);
        if (!part) continue;
        if (type == WorldCenter) part->setLocalPosition({0, 0, 0});
        // targetsCenter is in the view's own space and has to be current before the effect is
        // created.
        if (type == TargetsCenter) part->setPosition(view_.node().toWorld(targetsCenter));
        if (type == TargetRoot) part->setPosition(unit.place->position());
        if (type == WorldCenter || type == TargetRoot || type == RotateTowardCaster)
            part->setRotation(unit.place->rotation());
        for (const auto& [once, always, followed] :
             {std::tuple(TargetChest, TargetChestAndTracking, unit.chest),
              {TargetHead, TargetHeadAndTracking, unit.head},
              {TargetCameraTarget, TargetCameraTargetAndTracking, unit.viewPoint}}) {
            if (type == once) part->setPosition(followed->position());
            if (type == always) part->add<LinkPosition>()->Init(followed);
        }
    }
}

void Effects::SetEffectScale(const EffectSet& effect, const UnitGeometry& unit) {
    float scale = unit.isBoss() ? 1.5f : 1;
    // Picks by size class, with the middle size when there is no unit. A boss of the large class
    // with a size_l of 1.2 gets 1.5 * 1.2 = 1.8 times the prefab's own scale.
    if (const auto& says = effect.attributes)
        scale *= std::array{says->size_s, says->size_m, says->size_l}[size_t(unit.unit ? sizeClass(*unit.unit) : 1)];
    effect.node->setLocalScale(effect.node->localScale() * scale);
    for (const auto& particles : effect.node->below<engine::ParticleSystem>(true)) particles->gravity *= scale;
    if (Common::Context::GraphicsQuality() != Common::Context::GraphicsQualityLevel::Low) return;
    for (const auto& light : effect.node->below<engine::Light>()) light->setEnabled(false);
}

void Effects::checkTemporary(float seconds) {
    std::erase_if(temporalObjects_, [seconds](Temporary& effect) {
        // The test itself does the counting, once for each effect and call: with 0.5 seconds left
        // and steps of 0.2, the third call destroys it.
        if ((effect.duration -= seconds) > 0) return false;
        if (effect.node) effect.node->destroy();
        return true;
    });
}

// At once, so that a summon doesn't change its devil's size any more.
void Effects::clearTemporary() {
    for (const Temporary& effect : std::exchange(temporalObjects_, {}))
        if (effect.node) effect.node->destroyNow();
}

}  // namespace Ashgrove::Scenes::Battle
