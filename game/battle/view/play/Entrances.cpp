/*
 * Stages the comings and goings of devils as routines that show and hide units, start effects and
 * sounds, and wait while the camera plays. face clears the stage for one side before its shot.
 * summonSide and summonEnemies bring units in, win and lose close a battle, and glideToParty leads
 * back to the shot of waitOn. isSummoned_ ties two of these together: summonSide sets it, and
 * glideToParty uses it up, unless face has cleared it first.
 */
#include "game/battle/view/play/Entrances.h"

#include <algorithm>

#include "engine/space/ParticleSystem.h"
#include "engine/world/waits.h"
#include "game/battle/assetNames.h"
#include "game/battle/view/SoundManager.h"
#include "game/battle/view/SummonSequence.h"
#include "game/common/sound/se/Player.h"

namespace Ashgrove::Scenes::Battle {
namespace {

// In seconds, as are those below. The middle one passes after each unit, the last too, so three
// returning enemies take about 1.5 + 3 * 0.35 + 2 = 4.55.
constexpr float CameraEncountNormalBeginDelay = 1.5f, CameraEncountNormalDelay = 0.35f, CameraEncountNormalEndDelay = 2;
constexpr float summonEndDelay = 0.9f, lastCutTime = 0.9f;
constexpr float BossDieTime = 7, timeoutTime = 3;

}  // namespace

// A unit without a body on the stage leaves everything as it is. If the camera already waits on
// this unit, its shot and the temporary effects go on, and only places and visibility are set
// again.
void Entrances::waitOn(const ModelDevil* unit) {
    UnitGeometry* body = view_.find(unit);
    if (!body) return;
    const bool isNew = camera_.waitingUnit() != unit;
    if (isNew) view_.effects.clearTemporary();
    view_.resetUnitPositions(true);
    for (UnitGeometry& other : view_.side(true))
        if (&other != body) other.place->setActive(false);
    view_.showOneUnit(*body);
    view_.showGroup(false);
    if (isNew) camera_.setWaitCamera(*unit, model_.EnemyGroup().findBossOrGateKeeper() != nullptr);
}

void Entrances::face(bool isPlayer, CameraType type) {
    isSummoned_ = false;
    view_.effects.clearTemporary();
    view_.resetUnitPositions(false);
    view_.hideGroup(!isPlayer);
    view_.showGroup(isPlayer);
    camera_.setCameraType(type);
}

engine::Routine Entrances::lastCut() { return glideToParty(lastCutTime); }

engine::Routine Entrances::glideToParty(float seconds) {
    // Must be read before waitOn, which may set a new shot.
    CameraPose from = camera_.manager.pose();
    waitOn(model_.PlayerGroup().getFirstUnit());
    view_.HideEnemyGauge();
    camera_.manager.skip();
    // After a summoning everybody takes their place behind its back, and it comes down from above.
    if (std::exchange(isSummoned_, false)) {
        // Read anew after skip, so that the start is an offset from the new shot and not from
        // where the summoning ended. The flag is reset by now, so the next glide starts from the
        // old pose again.
        from = camera_.manager.pose();
        from.position += glm::vec3(0.25f, 0.35f, 0.4f);
        from.rotation = CameraPose::looking(from.position, {0, 0.1f, -0.2f});
    }
    camera_.blendFrom(from, seconds);
    co_await engine::seconds(seconds);
    view_.showGroup(false);
}

// Summons

std::vector<UnitGeometry*> Entrances::livingInTurn(bool isPlayer) {
    std::vector<UnitGeometry*> units;
    for (UnitGeometry& unit : view_.side(isPlayer))
        if (unit.isAlive()) units.push_back(&unit);
    // Largest x first: places at -1, 0 and 1 come out as 1, 0, -1. Equal ones keep the view's
    // order.
    if (!isPlayer)
        std::ranges::stable_sort(units, std::greater(),
                                 [](const UnitGeometry* unit) { return unit->place->localPosition().x; });
    return units;
}

engine::Routine Entrances::summon(std::vector<UnitGeometry*> units, float before, float after) {
    view_.HideEnemyGauge();
    for (UnitGeometry* unit : units) unit->place->setActive(false);
    co_await engine::seconds(before);
    for (UnitGeometry* unit : units) {
        view_.showOneUnit(*unit);
        unit->isGaugeShown = false;
        view_.effects.createEffectSummon(*unit, EffectSummon::Mode::Normal);
        co_await engine::seconds(CameraEncountNormalDelay);
    }
    co_await engine::seconds(after);
}

engine::Routine Entrances::summonSide(bool isPlayer) {
    view_.effects.clearTemporary();
    view_.resetUnitPositions(false);
    view_.hideAllUnits();
    const auto units = livingInTurn(isPlayer);
    // Has to come before the rig is made, since the widest of no units can't be taken. isSummoned_
    // then stays as it was.
    if (units.empty()) co_return;
    const auto rig = SummonSequence::Create(view_.node(), isPlayer, int(units.size()),
                                            std::ranges::max(units, {}, &UnitGeometry::radius)->radius);
    const SkillCamera::Lent lent(rig);
    rig->Play(isPlayer ? "battle_start" : "wave_wipe");
    for (size_t summoned = 0; !rig->IsLastCut(); co_await engine::nextFrame) {
        // called() may grow by more than one between frames, so this catches up, and the cap keeps
        // it inside units: with two units, one of them summoned, and a count of 3, only units[1]
        // is still to be shown.
        for (; summoned < std::min(units.size(), size_t(rig->called())); ++summoned) {
            UnitGeometry& unit = *units[summoned];
            view_.showOneUnit(unit);
            unit.isGaugeShown = false;
            unit.model->setPosition(rig->placeOf(int(summoned)).position());
            view_.effects.createEffectSummon(unit, EffectSummon::Mode::Normal);
        }
        camera_.setCameraParam(rig->pose());
    }
    isSummoned_ = true;
}

engine::Routine Entrances::summonEnemies(std::vector<ModelDevil*> returning) {
    face(false, CAM_SECRET_EN_SPAWN);
    auto units = livingInTurn(false);
    // The others must not reach summon, which hides whoever it is given before showing them one by
    // one.
    std::erase_if(units, [&](UnitGeometry* unit) { return std::ranges::count(returning, unit->unit) == 0; });
    for (const UnitGeometry* unit : units) reactions_.overlay->unitRevived(*unit->unit);
    co_await summon(units, CameraEncountNormalBeginDelay, CameraEncountNormalEndDelay);
    view_.showGroup(false);
}

engine::Routine Entrances::actionReturnUnit(const ModelDevil* unit) {
    UnitGeometry* body = view_.find(unit);
    if (!body) co_return;
    body->isGaugeShown = false;
    co_await engine::seconds(view_.effects.createEffectSummon(*body, EffectSummon::Mode::Reverse));
    body->model->setActive(false);
}

// Bosses

engine::Routine Entrances::encountBoss(const ModelDevil& boss) {
    face(false, CAM_ENCOUNT_BOSS);
    UnitGeometry& body = *view_.find(&boss);
    view_.showAlone(body);
    view_.HideEnemyGauge();
    // The size class is added to the S shot, so the shots for the other classes must follow it in
    // the enum in the same order.
    camera_.setCameraType(CameraType(CAM_ENCOUNT_BOSS_S + sizeClass(boss)), &boss);
    co_await engine::seconds(CameraEncountNormalBeginDelay);
    body.playAnimation("Skill");
    SoundManager::call(boss, Voice::Anger);
    camera_.setShake(1, 0.2f, 0.5f);
    while (camera_.isPlaying()) co_await engine::nextFrame;
}

engine::Routine Entrances::win(const ModelDevil* fallen) {
    UnitGeometry* body = view_.find(fallen);
    // Reactions::falls spares a boss that still has followers, so such a boss can still be
    // standing here. Without a boss, or with one already gone, the party is shown instead.
    if (!body || !body->isAlive()) {
        face(true, DUMMY_CAM_WIN);
        for (const UnitGeometry& unit : view_.side(true)) unit.playAnimation("Skill");
        co_return;
    }
    const ModelDevil& boss = *fallen;
    view_.effects.clearTemporary();
    view_.resetUnitPositions(false);
    view_.showAlone(*body);
    view_.HideEnemyGauge();
    if (boss.IsGateKeeper() && gate_) gate_->KnockdownGatekeeper();
    camera_.setCameraType(CAM_DEADBOSS, &boss);
    SoundManager::call(boss, Voice::Dead);
    body->playAnimation("Dead");
    if (const auto aura = body->model->findBelow(Effect::BossAuraPath))
        for (const auto& particles : aura->below<engine::ParticleSystem>()) particles->stop();
    const Sys::Sound::SE::Held crumbling(Sound::SE_SYS_CMN::BTL_BOSS_DEAD_VFX);
    co_await reactions_.dissolve(*body, bossDeathEffect, BossDieTime);
}

engine::Routine Entrances::EncountGk(const ModelDevil& gatekeeper) {
    using Step = GatekeeperStageDemo::Step;
    UnitGeometry& body = *view_.find(&gatekeeper);
    face(false, CAM_ENCOUNT_BOSS);
    view_.hideAllUnits();
    std::optional<Sys::Sound::SE::Held> rumbling(Sound::SE_SYS_CMN::GD_GK_START_ANM01);
    reactions_.overlay->gatekeeperComes();
    // Dereferences gate_, so the loops test that before each call. It sets the pose first and then
    // gives the wait for the next frame. With a radius of 0.5 the gate is handed a point 0.7 above
    // the place.
    const auto follow = [&] {
        camera_.setCameraParam(gate_->cameraPose(body.place->localPosition() + glm::vec3(0, 1.4f * body.radius, 0)));
        return engine::nextFrame;
    };
    if (gate_) gate_->EncountGatekeeper();
    while (gate_ && gate_->step() < Step::SummonGatekeeper) co_await follow();
    co_await summon({&body}, 0, 0);
    rumbling.reset();  // a fast battle's gate stands still long before
    if (!gate_) co_await engine::seconds(summonEndDelay);
    while (gate_ && gate_->step() < Step::DisplayPlayerDevil) co_await follow();
    co_await glideToParty(GatekeeperStageDemo::cameraEndTime);
}

// Whoever struck the last of the party down still stands over it. After a spell the enemies are seen where they are.
void Entrances::seeWhoIsLeft() {
    if (!model_.PlayerGroup().isAllDead()) return face(true, CAM_ENCOUNT_NEXTWAVE);
    const auto hasCome = [](const UnitGeometry& enemy) {
        return enemy.place->isActive() && enemy.isAlive() && enemy.model->localPosition() != glm::vec3(0);
    };
    const bool isNear = std::ranges::any_of(view_.side(false), hasCome);
    // An enemy away from its place is filmed where it is, because face would reset the positions.
    isNear ? camera_.setCameraType(CAM_ENCOUNT_NEXTWAVE) : face(false, CAM_SECRET_EN_SPAWN);
    view_.HideEnemyGauge();
}

engine::Routine Entrances::lose() {
    const ModelDevil* gatekeeper = model_.EnemyGroup().findBossOrGateKeeper();
    if (!model_.IsGateKeeper() || !gatekeeper) co_return seeWhoIsLeft();
    face(false, CAM_SECRET_EN_SPAWN);
    view_.HideEnemyGauge();
    view_.effects.createEffectSummon(*view_.find(gatekeeper), EffectSummon::Mode::Reverse);
    // Without a gate the routine ends here, and the reversed summoning goes on unwaited for.
    if (!gate_) co_return;
    gate_->TimeoutGatekeeper();
    co_await engine::seconds(timeoutTime);
}

}  // namespace Ashgrove::Scenes::Battle
