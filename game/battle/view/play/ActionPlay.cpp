/*
 * Plays one action on the stage, from the run or the cast through the hits to what falls back on
 * the caster. Each of the three entry points calls begin() before it shows anybody, as that resets
 * the stage and measures the targets. hits() takes the blows on the targets from Blows in order,
 * then follows() takes those on the caster. The float that these tasks return is the time still to
 * wait for what they started, so the next step can overlap it or wait it out. endActionProc()
 * waits for the remainder and stops the camera.
 */
#include "game/battle/view/play/ActionPlay.h"

#include <algorithm>

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/text/Manager.h"
#include "game/battle/assetNames.h"
#include "game/battle/camera/SkillCamera.h"
#include "game/battle/view/SoundManager.h"
#include "game/battle/view/SpSkillCallback.h"
#include "game/common/sound/se/Player.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {
namespace {

namespace Define = Server::Define::Game;

constexpr float AttackPhysicalReadyTime = 0.2f, AttackPhysicalDamageDelayTime = 0.15f;
constexpr float AttackPhysicalOffsetStart = 0.49125f, AttackPhysicalOffsetEnd = 0.29125f;
constexpr float AttackPhysicalRepellingDelay = 0.5f, AttackSkillRepellingDelay = 0.4f, AttackRepelingTime = 1.5f;
constexpr float AttackPhysicalCounterDelay = 0.5f, AttackPhysicalCounterAfterDelay = 0.5f;
constexpr float AttackSkillMultiDelay = 0.1f, AttackSkillMultiRandomDelay = 0.4f, AttackSkillEndTime = 0.045f;
constexpr float castTime = 1.4f, notEnoughTime = 1.3f, beforeActionTime = 0.7f, assistDelay = 0.1f;
constexpr float ActionConditionOverlapTime = 0.3f, ActionConditionPassWait = 0.6f, ActionConditionPassEndWait = 0.5f;
constexpr float areaBlowTime = 0.75f;  // about when a skill on a whole side strikes
constexpr float strikeTime = 0.55f;    // into the devils' attack motion
constexpr float usualWidth = 0.25f;    // of two devils that face each other; larger ones keep further apart

// Needs no ActionPlay, so a callback that holds just the overlay can use it.
void tellRepel(Overlay& overlay) { overlay.announces(ZORNFW::Text::Manager::GetText("battle_repel_damage")); }

}  // namespace

// Any of the three pointers may be null: skill_ for a command without an active skill, caster_ and
// target_ for devils that aren't on the stage. target_ is the first target only; the others are
// looked up as they are needed.
ActionPlay::ActionPlay(View& view, Reactions& reactions, Action& action)
    : view_(view),
      camera_(view.viewCamera),
      reactions_(reactions),
      overlay_(*reactions.overlay),
      action_(action),
      skill_(action.command.usedSkill() ? action.command.usedSkill()->active.get() : nullptr),
      caster_(view.find(action.Unit())),
      target_(action.targets().empty() ? nullptr : view.find(action.targets().front().unit)) {}

engine::Routine ActionPlay::play(Blows& blows, engine::Ref<engine::Node> stageModel) {
    stageModel_ = stageModel;
    float rest = 0;
    if (skill_) {
        rest = co_await doSkillProc(blows);
    } else if (action_.command.IsAttack() && caster_ && target_) {
        // An attack needs both devils on the stage. If one is missing, the branch below merely
        // tells the icons and plays what follows.
        begin();
        co_await attackMovePhysical(*caster_, *target_);
        rest = co_await hits(blows);
    } else {
        // No hit will come here that could tell the icons, so they hear at once.
        tellPressTurn();
        if (action_.command.Type == CommandType::NotEnough && caster_) {
            begin();
            view_.showAlone(*caster_);
            camera_.setSkillCast(*caster_->unit);
            rest = notEnoughTime;
        }
        // For a pass, follows() sets its own rest in place of this one.
        rest = co_await follows(blows, rest);
    }
    co_await endActionProc(rest);
}

engine::Routine ActionPlay::playAssist(Blows& blows) {
    if (!skill_) co_return;
    // Set before the hits, which leave the press turns alone for an assist and treat a repelled
    // blow differently.
    isAssist_ = true;
    co_await view_.effects.load({skill_->hit_effect});
    if (hasManyTargets()) SoundManager::playSkill(skill_->se_world, areaBlowTime);  // its blows alone are hardly heard
    co_await engine::seconds(assistDelay);
    begin();
    showTargets();
    co_await endActionProc(co_await hits(blows));
}

engine::Routine ActionPlay::playBeforeAction() {
    if (!caster_) co_return;
    begin();
    view_.showAlone(*caster_);
    camera_.setSkillCast(*caster_->unit);
    const Skill* heal = action_.command.skill();
    Reactions::Landing landing;
    if (heal && heal->active)
        landing = {view_.effects.createEffect(heal->active->hit_effect, *caster_), false, heal->active->se_hit};
    // The reaction is waited out in full, with 0.7 seconds more, because endActionProc() isn't
    // used here.
    co_await engine::seconds(reactions_.playReaction(*caster_, action_.unitEffect, landing) + beforeActionTime);
}

// Before the hits

void ActionPlay::begin() {
    // The formation is restored first, since the places read below must be those of the formation
    // and not those left by an earlier shot.
    view_.effects.clearTemporary();
    view_.resetUnitPositions(false);
    glm::vec3 sum{0};
    int count = 0;
    for (const Action::Effect& effect : action_.targets()) {
        UnitGeometry* target = view_.find(effect.unit);
        if (!target) continue;
        target->isFramed = true;
        // A devil that is listed as a target twice also weighs twice in the centre. Targets at x =
        // -1, 0 and 4 give a centre of 1.
        sum += target->place->localPosition();
        ++count;
    }
    view_.frame();
    // With no target on the stage the centre stays at the origin instead of being divided by zero.
    view_.effects.targetsCenter = sum / float(std::max(count, 1));
    // With more than two targets found, any boss or gate keeper in the group counts; otherwise
    // only the first target does.
    camera_.hitsBoss =
        target_ && (count > 2 ? target_->unit->Group().findBossOrGateKeeper() != nullptr : target_->unit->IsBoss());
}

engine::Routine ActionPlay::attackMovePhysical(UnitGeometry& unit, UnitGeometry& target) {
    view_.showAlone(unit);
    view_.showOneUnit(target);
    // The attacker's gauge goes away for the run, unless it strikes itself and so is also the one
    // that is hit.
    unit.isGaugeShown &= &unit == &target;
    // Radii of 0.2 and 0.2 add 0.15 to the distance, while two of 0.1 add nothing.
    const float room = std::max(0.0f, unit.radius + target.radius - usualWidth);
    // Puts the attacker in front of the target, along the direction in which the target looks, and
    // turns it to face the target. Share 0 is the start of the run and 1 its end, about 0.49 and
    // 0.29 away plus the room. One that strikes itself stays where it is.
    const auto runTo = [&](float share) {
        if (&unit == &target) return;
        const float distance = std::lerp(AttackPhysicalOffsetStart, AttackPhysicalOffsetEnd, share) + room;
        unit.model->setPosition(target.model->position() + target.model->rotation() * glm::vec3(0, 0, distance));
        unit.model->setRotation(CameraPose::looking(unit.model->position(), target.model->position()));
    };
    runTo(0);
    camera_.setAttack(*unit.unit, *target.unit);
    // The run and the delay after it take 0.35 seconds, but the motion strikes at 0.55, so it
    // begins 0.2 seconds in and the blow falls when this routine ends.
    unit.playAnimation("Attack", strikeTime - AttackPhysicalReadyTime - AttackPhysicalDamageDelayTime);
    SoundManager::call(*unit.unit, Voice::Skill);
    for (float time = 0; time < AttackPhysicalReadyTime; time += engine::frameTime().delta) {
        runTo(view_.readyAnimationCurve.at(time / AttackPhysicalReadyTime));
        co_await engine::nextFrame;
    }
    // The loop stops before the curve is read at its end, so the last step is set here exactly,
    // whatever the frame rate.
    runTo(1);
    co_await engine::seconds(AttackPhysicalDamageDelayTime);
}

engine::Task<float> ActionPlay::doSkillProc(Blows& blows) {
    // Items and the summoner's skills have nobody who chants, so they get neither a cast nor a
    // special camera.
    const bool chants = caster_ && !action_.command.IsItemUse() && !action_.unitEffect.IsSummonerSkill;
    const auto special = [&](const char* part) {
        return chants && skill_->sp_idx >= 0 ? spSkillName(caster_->unit->BaseData(), skill_->sp_idx, part)
                                             : std::string();
    };
    // Waited for before begin() clears the stage, so the previous picture stays up while the
    // effects load.
    co_await view_.effects.load({skill_->invoke_effect, skill_->world_effect, skill_->hit_effect, special("camera"),
                                 special("effect"), special("effect_hit")});
    begin();
    // A skill in a chain goes straight to its targets, without another shot of the cast.
    const bool isSeenCasting = chants && !action_.IsChainSkill();
    std::optional<Sys::Sound::SE::Held> chant;
    if (isSeenCasting) {
        chant.emplace(SoundManager::playSkill(skill_->se_invoke));
        SoundManager::call(*caster_->unit, Voice::Skill);
    }
    const auto rig = findPrefab(special("camera"));
    if (rig || isSeenCasting) {
        view_.showAlone(*caster_);
        caster_->isGaugeShown = false;
    }
    if (rig) {
        // Against the other side the caster moves level with the middle of its targets and keeps
        // its depth: with a centre at x = 0.3, one at (-1, 0, 2) goes to (0.3, 0, 2). This must
        // come before playSpecial(), which copies the caster's place to the camera rig.
        if (target_ && target_->unit->IsPlayer() != caster_->unit->IsPlayer())
            caster_->place->setLocalPosition({view_.effects.targetsCenter.x, 0, caster_->place->localPosition().z});
        const float hitDelay = view_.effects.createEffect(special("effect"), *caster_).getHitDelay();
        playSpecial(rig->create(&view_.node())->get<SkillCamera>());
        co_await engine::seconds(hitDelay);
        chant.reset();
        co_return co_await hits(blows);
    }
    if (isSeenCasting) {
        camera_.setSkillCast(*caster_->unit, skill_->anim_type == Define::ANIMATION_TYPE_PHYSICS);
        caster_->playAnimation("Skill");
        const auto invoked = view_.effects.createEffect(skill_->invoke_effect, *caster_).attributes;
        co_await engine::seconds(castTime + (invoked ? invoked->addCameraTime : 0));
        chant.reset();  // in a fast battle it would still take the place of a sound that the blow has
    }
    // A skill on oneself keeps the shot of the cast. Otherwise the effects of the cast are cleared
    // before the camera goes to the targets.
    if (isSeenCasting && target_ == caster_ && !hasManyTargets()) {
        view_.showOneUnit(*caster_);
    } else {
        view_.effects.clearTemporary();
        showTargets();
    }
    co_return co_await hits(blows);
}

// The skill leads the camera itself, and its hits fall in the middle of that.
void ActionPlay::playSpecial(engine::Ref<SkillCamera> eye) {
    const std::string trigger = spSkillTrigger(skill_->sp_idx);
    eye->node().setLocalPosition(caster_->place->localPosition());
    eye->node().setLocalRotation(caster_->place->localRotation());
    eye->node().add<SpSkillCallback>()->stageModel = stageModel_;
    eye->Play(trigger);
    caster_->playAnimation(trigger);
    if (target_) view_.showGroup(target_->unit->IsPlayer());
    // Runs beside the hits. follows() and endActionProc() wait for it, so no later shot cuts in
    // before the skill's camera has finished.
    filming_ = view_.run(film(camera_, eye));
}

engine::Routine ActionPlay::film(ViewCamera& camera, engine::Ref<SkillCamera> eye) {
    const SkillCamera::Lent lent(eye);
    for (float time = 0; time < eye->animator->length(); time += engine::frameTime().delta) {
        // The pose is copied anew in each frame, because the rig's animation keeps moving it.
        camera.setCameraParam(eye->pose());
        co_await engine::nextFrame;
    }
}

// Whatever it looks like, a skill's hit must be seen.
int ActionPlay::lookOfHit() const {
    // Needs a skill. Its own type is used only against enemies and from above NONE up to BREATH;
    // everything else, such as healing, looks like magic.
    return skill_->IsTargetEnemy() && skill_->anim_type != Define::ANIMATION_TYPE_NONE &&
                   skill_->anim_type <= Define::ANIMATION_TYPE_BREATH
               ? skill_->anim_type
               : Define::ANIMATION_TYPE_MAGIC;
}

void ActionPlay::showTargets() {
    if (!target_) return;
    const ModelDevil& first = *target_->unit;
    if (!hasManyTargets()) {
        view_.showAlone(*target_);
        return camera_.setSkillHitSingle(lookOfHit(), first);
    }
    // The other side goes first, so only those who are hit remain, even if the cast has just shown
    // the caster.
    view_.hideGroup(!first.IsPlayer());
    view_.showGroup(first.IsPlayer());
    skill_->IsTargetEnemy() ? camera_.setSkillHitAll(lookOfHit(), first)
                            : camera_.setSkillRestoreHitAll(first.IsPlayer());
}

// The hits

engine::Task<float> ActionPlay::hits(Blows& blows) {
    // The effect on the whole side comes once, before the single hits. A drain is left out because
    // follow() plays the same effect on the caster.
    if (hasManyTargets() && caster_ && target_ && !skill_->IsDrain()) {
        const EffectSet area = view_.effects.createWorldEffect(skill_->world_effect, *caster_);
        if (area.attributes)
            SoundManager::playSkill(skill_->se_world.empty() ? skill_->se_hit : skill_->se_world, areaBlowTime);
        // The first hit waits until the area's effect strikes.
        co_await engine::seconds(area.getHitDelay());
    }
    const int count = int(action_.targets().size()), telling = GetPressturnEffectMultiTargetIndex();
    // Without targets the loop below never runs, so the icons are told here.
    if (count == 0) tellPressTurn();
    float rest = 0;
    for (int index = 0; index < count; ++index) {
        const double before = engine::frameTime().time;
        if (const auto blow = blows.next()) rest = std::max(rest, co_await hit(*blow, index == telling));
        if (hasManyTargets())
            co_await engine::seconds(skill_->IsTargetRandom() ? AttackSkillMultiRandomDelay : AttackSkillMultiDelay);
        // Reactions overlap, so the longest time left counts, less what this turn has used up. If
        // the first hit leaves 1 second and 0.1 passes, 0.9 remain; a second hit of 0.6 doesn't
        // lengthen that.
        rest = std::max(rest - float(engine::frameTime().time - before), 0.0f);
    }
    // The blow is about to come back, so the usual rest gives way to a short delay: 0.5 seconds
    // for an attack, 0.4 for a skill. Only with many targets is their remaining rest added.
    if (!isAssist_ && action_.isAnySetResult(ActionResultType::Repel))
        rest = !skill_ ? AttackPhysicalRepellingDelay : AttackSkillRepellingDelay + (hasManyTargets() ? rest : 0);
    co_return co_await follows(blows, rest);
}

engine::Task<float> ActionPlay::hit(const Blow& blow, bool tellsPressTurn) {
    const UnitGeometry* target = view_.find(blow.effect.unit);
    if (!target) {
        // The icons must hear even if the chosen target isn't on the stage.
        if (tellsPressTurn) tellPressTurn();
        co_return 0;
    }
    const bool isRepelled = blow.effect.isSetResult(ActionResultType::Repel);
    // A repelled blow shows no effect here, since repel() creates it on the caster; an assist does
    // show it. A FIELD effect is created for the first target only, and hitEffect_ keeps it so
    // that the later hits use its timing too.
    if (skill_ && (!isRepelled || isAssist_) &&
        (skill_->hit_effect_type != Define::HIT_EFFECT_TYPE_FIELD || blow.target == 0))
        hitEffect_ = view_.effects.createEffect(skill_->hit_effect, *target);
    if (isRepelled && isAssist_) tellRepel(overlay_);

    Reactions::Landing landing{hitEffect_, !skill_, skill_ ? std::string_view(skill_->se_hit) : std::string_view()};
    // The icons change when the hit is seen, not when it is started. The callback refers to the
    // overlay and the action, so both must still exist when it runs.
    if (tellsPressTurn && !isAssist_)
        landing.onSeen = [&overlay = overlay_, &action = action_](const Overlay::Hit* from) {
            overlay.pressTurnsChange(action, action.unitEffect.IsSummonerSkill ? nullptr : from);
        };
    float rest = reactions_.playReaction(*target, blow.effect, std::move(landing));
    if (blow.isRevived) {
        co_await reactions_.playResurrect(*target);
        // The resurrection has been waited out, so no rest is left.
        co_return 0;
    }
    if (hasManyTargets() && isRepelled) rest = AttackRepelingTime;
    // Friends are watched until their light has gone out.
    if (hasManyTargets() && skill_->IsTargetPart() && hitEffect_.attributes)
        rest = std::max(rest, hitEffect_.attributes->duration);
    // What became of their statuses is told as soon as the last hit has landed.
    if (blow.target + 1 == int(action_.targets().size())) co_await engine::seconds(hitEffect_.getHitDelay());
    co_return rest;
}

// The hit from which the icons hear: one that costs turns before one that wins some, and of those the lowest on the
// screen. Otherwise the first hit on enemies, or the last on friends.
int ActionPlay::GetPressturnEffectMultiTargetIndex() const {
    // If there are no targets, a skill on friends yields -1 here, which matches no hit; hits() has
    // then told the icons itself.
    const auto targets = action_.targets();
    int chosen = skill_ && skill_->IsTargetPart() ? int(targets.size()) - 1 : 0;
    const int telling = action_.isAnySetResult(ActionResultType::BadMask)
                            ? ActionResultType::BadMask
                            : ActionResultType::Weak | ActionResultType::Critical;
    float lowest = INFINITY;
    for (size_t index = 0; index < targets.size(); ++index) {
        const UnitGeometry* target = view_.find(targets[index].unit);
        if (!target || !targets[index].isSetResult(telling)) continue;
        // Of two weak hits at heights 300 and 120 the second is chosen. At equal heights the
        // earlier one stays.
        if (const float height = view_.camera->toScreen(target->chest->position()).y; height < lowest) {
            lowest = height;
            chosen = int(index);
        }
    }
    return chosen;
}

void ActionPlay::tellPressTurn() {
    if (!isAssist_) overlay_.pressTurnsChange(action_, nullptr);
}

// After the hits

engine::Task<float> ActionPlay::follows(Blows& blows, float rest) {
    // Nobody waits for somebody who only passes, unless an ailment bites.
    const bool hasPassed = action_.command.Type == CommandType::Pass;
    // Applies even if no ailment comes; then the rest is set to 0 below.
    if (hasPassed) rest = ActionConditionPassWait;
    bool suffers = false;
    // coming() only looks at the next blow, and it is taken by next() once the wait is over.
    while (const auto coming = blows.coming()) {
        if (!caster_) break;
        const bool isAilment = coming == Blow::Ailment;
        // The first ailment starts 0.3 seconds before the rest is up, so after a pass it comes at
        // 0.3 instead of 0.6. Later ones cut a different share off the rest of the one before.
        if (isAilment) rest -= suffers ? Reactions::ActionConditionEndWait : ActionConditionOverlapTime;
        suffers |= isAilment;
        co_await engine::seconds(rest);
        while (filming_.isRunning()) co_await engine::nextFrame;
        rest = co_await follow(*blows.next());
    }
    if (hasPassed) rest = suffers ? rest + ActionConditionPassEndWait : 0;
    if (!caster_) co_return rest;
    // The caster's display is brought up to date only after everything that falls back on it has
    // been played.
    overlay_.unitChanged(*caster_->unit);
    View::updateConditions(*caster_);
    co_return rest;
}

engine::Task<float> ActionPlay::follow(const Blow& blow) {
    // After a plain attack the caster is normally still in the picture, so the camera turns only
    // for a skill or if the caster is hidden.
    if (blow.kind == Blow::Ailment && (skill_ || !caster_->place->isActive()))
        turnToCaster(Define::ANIMATION_TYPE_MAGIC);
    if (!skill_) view_.showOneUnit(*caster_);  // an enemy's gauge was away while it struck
    if (blow.kind == Blow::Repel) co_return co_await repel(blow);
    if (blow.kind == Blow::Counter) co_return co_await counter(blow);
    if (blow.kind == Blow::Ailment) co_return reactions_.playConditionEffect(*caster_, blow.effect);
    if (!skill_) co_return 0;
    turnToCaster(Define::ANIMATION_TYPE_PHYSICS);
    Reactions::Landing landing{.isPhysical = true};
    // A drain shows the skill's world effect on the caster, where other blows of this kind have
    // just the physical landing.
    if (blow.kind == Blow::Drain)
        landing = {view_.effects.createEffect(skill_->world_effect, *caster_), false, skill_->se_world};
    co_return landing.effect.getHitDelay() + reactions_.playReaction(*caster_, blow.effect, landing);
}

engine::Task<float> ActionPlay::repel(const Blow& blow) {
    Reactions::Landing landing{.isPhysical = true};
    if (skill_) {
        turnToCaster(lookOfHit());
        // With many targets the rest from hits() has already given the time; a single one needs
        // this pause after the camera has turned.
        if (!hasManyTargets()) co_await engine::seconds(AttackSkillRepellingDelay);
        landing = {view_.effects.createEffect(skill_->hit_effect, *caster_), false, skill_->se_hit};
    }
    landing.onSeen = [&overlay = overlay_](const Overlay::Hit*) { tellRepel(overlay); };
    const float hitDelay = landing.effect.getHitDelay();
    const float reaction = reactions_.playReaction(*caster_, blow.effect, std::move(landing));
    // More repelled blows are coming, so they follow at short intervals without waiting for the
    // reaction.
    if (!blow.effect.isLast) co_return AttackSkillRepellingDelay;
    co_await engine::seconds(hitDelay);
    // The hit delay has just been waited for, so it comes off: a reaction of 1.2 with a delay of
    // 0.3 leaves 0.9. A plain attack gets one second more.
    co_return reaction - hitDelay + (skill_ ? 0 : 1);
}

engine::Task<float> ActionPlay::counter(const Blow& blow) {
    // The blow's target is an index into the action's targets and names the one that strikes back,
    // while the caster takes the damage.
    const Action::Effect& avenger = action_.targets()[size_t(blow.target)];
    UnitGeometry* unit = view_.find(avenger.unit);
    if (unit && skill_) {
        // After a skill the two don't stand face to face, so the avenger has to run at the caster,
        // who first goes back to its own place.
        view_.effects.clearTemporary();
        view_.ClearUnitPosition(*caster_);
        co_await attackMovePhysical(*unit, *caster_);
        // The attack has moved the camera, so a later blow on the caster must be able to turn it
        // again.
        hasTurned_ = false;
    } else if (unit) {
        // After a plain attack they already face each other. The motion begins 0.05 seconds in, so
        // that it strikes when the half second below is over.
        unit->playAnimation("Attack", strikeTime - AttackPhysicalCounterDelay);
        SoundManager::call(*unit->unit, Voice::Skill);
        co_await engine::seconds(AttackPhysicalCounterDelay);
    }
    // The name and the damage come even if the avenger isn't on the stage; only its motion is left
    // out.
    overlay_.announces(avenger.getCounterSkillName());
    co_return reactions_.playReaction(*caster_, blow.effect, {.isPhysical = true}) + AttackPhysicalCounterAfterDelay;
}

void ActionPlay::turnToCaster(int animationType) {
    // Only the first call turns the camera, so several blows on the caster share one shot.
    if (std::exchange(hasTurned_, true)) return;
    view_.showAlone(*caster_);
    camera_.setSkillHitSingle(animationType, *caster_->unit);
}

engine::Routine ActionPlay::endActionProc(float rest) {
    co_await engine::seconds(rest);
    while (filming_.isRunning()) co_await engine::nextFrame;
    // Nobody waits for the icons when the boss has fallen.
    const bool isDecided = action_.IsBossFollowDie();
    // Reactions are still waited for after a boss has fallen; only this pause and the overlay are
    // skipped.
    if (!isDecided) co_await engine::seconds(AttackSkillEndTime);
    while (reactions_.isBusy() || (!isDecided && overlay_.isBusy())) co_await engine::nextFrame;
    // Comes last, so the camera keeps moving as long as anything is still being waited for.
    camera_.manager.stop();
}

}  // namespace Ashgrove::Scenes::Battle
