/*
 * Turns the results of blows into what is seen and heard: a number, sounds, an effect, and a
 * motion or a death. playReaction and playConditionEffect start routines through view_.run and
 * give back the seconds to watch without waiting for them, so those sums must be kept in step with
 * the routines. The routines take the unit by value because they go on after the caller has
 * returned. Those for numbers and deaths also hold a copy of busy_, whose count isBusy reads.
 * dissolve does the fading for deaths, revivals and a fallen boss.
 */
#include "game/battle/view/play/Reactions.h"

#include <algorithm>

#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/battle/assetNames.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/view/EffectDeathResurrect.h"
#include "game/battle/view/Shaker.h"
#include "game/battle/view/SoundManager.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Scenes::Battle {
namespace {

constexpr float DieWaitTime = 0.4f, DieTime = 0.8f, staggerTime = 0.1f;
constexpr float AttackReactionTimeWhenNoEffect = 1.3f, AttackReactionTimeWhenDrain = 2;
constexpr float DuckTime0 = 0.2f, DuckTime1 = 0.4f, DuckAfterDelay = 0.6f, DuckDampTime = 0.05f, DuckOffset = 0.05825f;
constexpr float ActionAddConditionDelay = 0.1f, ActionConditionDelay = 0.3f;

// What is seen and heard of a result: the first line that has one of its bits.
struct ResultLook {
    int results;
    std::optional<Overlay::Hit::Type> popup;
    bool hasSkillSound, hurts;
    const char* effect = nullptr;
    std::optional<Sound::SE_BTL_SKL_CMN> sound = {};
};
// The order of the lines decides when several bits are set: Weak with Critical looks like Weak,
// and Drain with Damage like Drain. A result with none of the bits gets other, which shows no
// number but lets the skill be heard.
const ResultLook& lookOf(int result) {
    namespace Result = ActionResultType;
    using Hit = Overlay::Hit;
    using enum Sound::SE_BTL_SKL_CMN;
    static const ResultLook other{0, {}, true, false},
        looks[] = {{Result::Drain, Hit::Absorb, false, false, Effect::Absorb, CMN_HIT_ABSORB},
                   {Result::Death, {}, true, true},
                   {Result::Repel, Hit::Mirror, false, false, Effect::Mirror, CMN_HIT_MIRROR},
                   {Result::Void, Hit::Invalid, false, false, Effect::Invalid, CMN_HIT_INVALID},
                   {Result::Strong, Hit::Resist, true, true},
                   {Result::Weak, Hit::Weak, true, true, nullptr, CMN_HIT_WEAKPOINT},
                   {Result::Critical, Hit::Critical, true, true, Effect::Critical, CMN_HIT_CRITICAL},
                   {Result::Damage, Hit::Normal, true, true},
                   {Result::Duck, Hit::Miss, false, false},
                   {Result::Restore | Result::DrainHP | Result::DrainMP, Hit::Heal, true, false},
                   {Result::EscapeDeath, {}, false, false}};
    const auto found = std::ranges::find_if(looks, [result](const ResultLook& look) { return look.results & result; });
    return found == std::end(looks) ? other : *found;
}

// The lines of the log about it, and the summoners' skills that had a part in it.
void tell(Action::Effect& effect, ModelSummoner::MessageTiming timing) {
    effect.ShowDmgPopupInfo();
    Model& model = effect.unit->battle().model;
    for (ModelGroup* side : {&model.PlayerGroup(), &model.EnemyGroup()}) side->DisplayUsedSummonerSkill(timing);
}

}  // namespace

// A boss with followers, and the gatekeeper, fall when the battle is won.
bool Reactions::falls(const UnitGeometry& unit) {
    return unit.unit->IsDead() && unit.isAlive() && (!unit.unit->IsBoss() || unit.unit->IsBossAlone());
}

float Reactions::playReaction(const UnitGeometry& unit, Action::Effect& effect, Landing landing) {
    const auto says = landing.effect.attributes;
    const float damageDelay = says ? says->damageDelay : 0, hitDelay = landing.effect.getHitDelay();
    view_.run(procDamagePopup(unit, effect, std::move(landing), busy_));
    // The routine has its own copy of the effect by now; cleared earlier, the list would be empty
    // there too.
    effect.DmgPopupInfoList.clear();  // those lines come with the number

    if (effect.isLast && falls(unit)) {
        view_.run(playDie(unit, damageDelay, hitDelay, true, busy_));
        // With a damageDelay of 0.5 and a hitDelay of 0.9 this gives 2.2 seconds. playDie itself
        // needs 1.7, as it counts hitDelay from its own start, so the view rests there a little
        // longer.
        return DieTime + (says ? damageDelay + hitDelay : DieWaitTime);
    }
    if (effect.isSetResult(ActionResultType::Damage)) {
        constexpr float motion = Game::EffectAttributes::TotalDamageMotionDuration;
        const bool isTimed = says && says->hasDamageMotionControl();
        view_.run(procPlayDamage(unit, damageDelay, isTimed ? says->damagePause : 0, isTimed ? says->damageResume : 0));
        return isTimed ? says->getDamageTime() + motion + says->addCameraTime : motion;
    }
    if (effect.isSetResult(ActionResultType::Duck)) {
        view_.run(playDuck(unit));
        return DuckTime0 + DuckTime1 + DuckAfterDelay;
    }
    return effect.isSetResult(ActionResultType::Drain) ? AttackReactionTimeWhenDrain : AttackReactionTimeWhenNoEffect;
}

float Reactions::playConditionEffect(const UnitGeometry& unit, Action::Effect& effect) {
    setDamagePopup(unit, Overlay::Hit::Normal, effect.hp, false);
    tell(effect, ModelSummoner::BadDamage);
    Sys::Sound::SE::Player::Play(Sound::SE_BTL_SKL_CMN::CMN_HIT_NORMAL);
    overlay->unitChanged(*unit.unit);
    Shaker::of(unit).Init(0, ActionConditionDelay);
    // Whoever dies isn't stiffened, because stiffen would set the animator going again after 0.3
    // seconds, while playDie still holds it.
    if (!falls(unit)) {
        view_.run(stiffen(unit));
        return ActionConditionDelay + ActionConditionEndWait;
    }
    view_.run(playDie(unit, 0, DieWaitTime, false, busy_));
    // The same as playDie takes: 0.1 + 0.3 seconds until it crumbles, then 0.8 of dissolving.
    return DieWaitTime + DieTime;
}

// Numbers

engine::Routine Reactions::procDamagePopup(UnitGeometry unit, Action::Effect effect, Landing landing, Busy) {
    const ResultLook& look = lookOf(effect.result);
    // Comes before the wait because the sound is handed the same delay; after it, the delay would
    // count twice.
    if (look.hasSkillSound && !landing.isPhysical) SoundManager::playSkill(landing.sound, landing.effect.getHitDelay());
    co_await engine::seconds(landing.effect.getHitDelay());

    std::optional<Overlay::Hit> hit;
    if (look.popup)
        hit.emplace(setDamagePopup(unit, *look.popup, effect.hp != 0 ? effect.hp : effect.mp, landing.isPhysical));
    // A physical hit falls back on the normal effect and sound where its line names none: a Weak
    // one gets Effect::Normal but keeps CMN_HIT_WEAKPOINT. Death has no popup and so gets neither.
    const bool isPlainBlow = landing.isPhysical && look.hurts && look.popup;
    if (look.effect || isPlainBlow) view_.effects.createEffect(look.effect ? look.effect : Effect::Normal, unit);
    if (look.sound || isPlainBlow)
        Sys::Sound::SE::Player::Play(look.sound.value_or(Sound::SE_BTL_SKL_CMN::CMN_HIT_NORMAL));
    if (look.hurts) SoundManager::call(*unit.unit, Voice::Damage);

    constexpr int telling = ActionResultType::Weak | ActionResultType::Critical | ActionResultType::BadMask;
    // The pointer is to a local of this routine, so onSeen must not keep it. It is null when no
    // number was shown or the result isn't a telling one.
    if (landing.onSeen) landing.onSeen(hit && effect.isSetResult(telling) ? &*hit : nullptr);
    tell(effect, ModelSummoner::Hit);
    overlay->unitChanged(*unit.unit);
    co_await engine::seconds(ActionAddConditionDelay);
    View::updateConditions(unit);
}

Overlay::Hit Reactions::setDamagePopup(const UnitGeometry& unit, Overlay::Hit::Type type, int64_t value,
                                       bool isPhysical) {
    using Hit = Overlay::Hit;
    float height = type == Hit::Miss ? 0 : type == Hit::Normal || type == Hit::Gk ? 0.04f : 0.03f;
    // The smaller the figure, the higher the number: a radius of 0.15 or less adds 0.06, 0.2 adds
    // 0.04, and 0.25 or more adds 0.02. Without the clamp, lerp would go on beyond its ends.
    if (!unit.unit->IsGateKeeper() && !unit.unit->IsBossAlone())
        height += std::lerp(0.06f, 0.02f, std::clamp((2 * unit.radius - 0.3f) / 0.2f, 0.0f, 1.0f));
    const Hit hit{*unit.unit, type, int(std::clamp<int64_t>(value, -INT32_MAX, INT32_MAX)),
                  unit.attributes->GetCameraTargetPosition() + glm::vec3(0, height, 0), isPhysical};
    overlay->popsUp(hit);
    return hit;
}

// Motions

engine::Routine Reactions::procPlayDamage(UnitGeometry unit, float delay, float pause, float resume) {
    co_await engine::seconds(delay);
    unit.playAnimation("Damage");
    if (pause <= Game::EffectAttributes::Epsilon) co_return;
    co_await engine::seconds(pause);
    unit.animator->speed = 0;
    // resume counts from the start of the routine, so what has passed is taken off: a delay of
    // 0.2, a pause of 0.3 and a resume of 1.1 freeze it from 0.5 to 1.1.
    co_await engine::seconds(resume - delay - pause);
    unit.animator->speed = 1;
}

engine::Routine Reactions::stiffen(UnitGeometry unit) {
    for (float time = 0; time < ActionConditionDelay; time += engine::frameTime().delta) {
        // Set in every frame, since another routine on the same animator, such as procPlayDamage,
        // may set it going in between.
        unit.animator->speed = 0;
        co_await engine::nextFrame;
    }
    unit.animator->speed = 1;
}

engine::Routine Reactions::playDuck(UnitGeometry unit) {
    const glm::vec3 aside =
        unit.model->localRotation() * glm::vec3(-DuckOffset, 0, 0) * float(unit.unit->Data().enemy_type + 1);
    // By steps, so that two of them at once still lead home.
    float out = 0;
    const auto moveTo = [&](float share) {
        unit.model->setLocalPosition(unit.model->localPosition() + aside * (share - std::exchange(out, share)));
    };
    for (float time = 0; time < DuckTime0 + DuckTime1; time += engine::frameTime().delta) {
        // The way back starts at a share of 1 and dies away without swinging past the place: 0.05
        // seconds in, back is 2 and the share 3 * exp(-2), about 0.41. It never quite gets to 0,
        // hence the last step after the loop.
        const float back = (time - DuckTime0) * 2 / DuckDampTime;
        moveTo(time < DuckTime0 ? time / DuckTime0 : (1 + back) * std::exp(-back));
        co_await engine::nextFrame;
    }
    moveTo(0);
}

// Death and revival

engine::Routine Reactions::playDie(UnitGeometry unit, float staggers, float crumbles, bool playAnim, Busy) {
    View::updateConditions(unit);
    co_await engine::seconds(staggers);
    if (playAnim) unit.playAnimation("Damage");
    co_await engine::seconds(staggerTime);
    unit.animator->speed = 0;
    co_await engine::seconds(crumbles - staggers - staggerTime);
    SoundManager::call(*unit.unit, Voice::Dead);
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BTL_DVL_DISAPR_VFX);
    co_await dissolve(unit, Effect::DeathPath, DieTime);
}

engine::Routine Reactions::playResurrect(UnitGeometry unit) {
    unit.model->setActive(true);
    unit.animator->speed = 0;
    overlay->unitRevived(*unit.unit);
    co_await dissolve(unit, Effect::ResurrectPath, DieTime, true);
}

engine::Routine Reactions::dissolve(UnitGeometry unit, std::string_view effect, float seconds, bool returns) {
    namespace Looks = Utility::ObjectUtil;
    const auto light = view_.effects.createEffect(effect, unit).node;
    const auto dust = light ? light->get<EffectDeathResurrect>() : nullptr;
    // What was there is kept for the end. Without an EffectDeathResurrect on the effect's node the
    // figure fades through "_Fade" instead, with the Fade blend.
    const auto before = Looks::setMaterials(unit.renderers, dust ? Looks::BlendMode::Opaque : Looks::BlendMode::Fade);
    if (dust) dust->SetMaterials(unit.renderers);
    unit.shadow->setActive(returns);
    for (float time = 0; time <= seconds; time += engine::frameTime().delta) {
        // 0 is whole and 1 is gone: at 0.2 of 0.8 seconds a death stands at 0.25 and a return at
        // 0.75.
        const float gone = returns ? 1 - time / seconds : time / seconds;
        dust ? dust->UpdateMaterial(gone) : Looks::setFloat(unit.renderers, "_Fade", gone);
        co_await engine::nextFrame;
    }
    if (returns && dust) co_await engine::seconds(dust->duration - seconds);  // its light may hold it longer
    // Undone in reverse order, as the dust was given the renderers after setMaterials. A death
    // needs this too, since playResurrect shows the same model again.
    if (dust) dust->RestoreMaterials();
    Looks::restoreMaterials(unit.renderers, before);
    unit.animator->speed = 1;
    unit.model->setActive(returns);
}

}  // namespace Ashgrove::Scenes::Battle
