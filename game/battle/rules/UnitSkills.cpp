/*
 * Works out once what a devil's skills and magatama give it, so that the rules read plain totals
 * during the battle. The constructor first sorts the skills into raw, usable and passive, then
 * adds up the effects of the passive ones, and last those of the magatama and their sets. Skills
 * and magatama partly feed the same totals, such as hit, avoid and speed. Later stages rely on
 * earlier ones, so their order matters.
 */
#include "game/battle/rules/UnitSkills.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/features/devil/Attribute.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using Game::Attribute::toFlag;

namespace {

// In front of the weaker ones, the first of which comes to stand behind its equals.
void insertByPower(std::vector<const Skill*>& counters, const Skill* skill) {
    const auto power = [](const Skill* skill) {
        return skill->passive->GetOtherInt(PASSIVE_SKILL_OTHER_COUNTER_POWER);
    };
    for (const Skill*& other : counters)
        if (power(other) < power(skill)) std::swap(other, skill);
    counters.push_back(skill);
}

}  // namespace

UnitSkills::UnitSkills(GameManager& battle, const Http::Battle::SCDevil& devil, const Http::Devil::SCBD& kind) {
    // Has to come before the loop, since isSkillAwake reads these bits.
    awakeSlots_ = devil.correctSkills(kind);
    for (size_t slot = 0; slot < devil.skl.size(); ++slot) {
        const Skill* skill = devil.skl[slot] ? battle.master.findSkill(devil.skl[slot]->id) : nullptr;
        // Also stored when null, so that an index into raw remains the slot number.
        raw.push_back(skill);
        // An awakening slot counts only when the devil is awakened; such a skill stays in raw but
        // gives none of the bonuses below.
        if (!skill || (isSkillAwake(int(slot)) && !devil.is_awk)) continue;
        usable.push_back(skill);
        if (skill->passive) passive.push_back(skill);
    }

    for (const Skill* skill : passive) {
        const auto& effect = *skill->passive;
        insertByPower(counters, skill);
        // A negative value is raised to 0, so it can't eat into what other skills give.
        if (effect.up) mpUp += std::max<int>(effect.up->mp, 0);
        if (effect.rate_up) {
            hit += effect.rate_up->hit;
            avoid += effect.rate_up->eva;
            critical += effect.rate_up->cri;
            badStatusHit += effect.rate_up->status_hit;
            badStatusResist += effect.rate_up->status_resist;
            statusRecover += effect.rate_up->status_recover;
        }
        for (int status = BAD_STATUS_POISON; status < BAD_STATUS_MAX; ++status)
            for (const auto& entry : effect.avoid) {
                if (entry.type != status) continue;
                // Immunity comes only from a single entry of 100 or more. Two skills of 60 add up
                // to 120 in avoidBad, which lowers the chance but doesn't make the unit immune.
                if (entry.rate >= 100)
                    immuneBad[status] = true;
                else
                    avoidBad[status] += entry.rate;
                // Only a skill's first entry for an ailment counts; entries of different skills
                // add up.
                break;
            }
        for (int attribute = 1; attribute <= int(boost_.size()); ++attribute)
            for (const auto& entry : effect.boost) {
                if (entry.attr != attribute) continue;
                // Attributes are numbered from 1 here, the places from 0. Attribute 3 goes to
                // place 2, which boost finds again by the flag 1 << 2, that is 4.
                boost_[attribute - 1] += entry.rate;
                break;
            }
        if (const int attribute = effect.GetOtherInt(PASSIVE_SKILL_OTHER_PNT_ATTR)) pierced_ |= toFlag(attribute);
        // The first passive that changes the plain attack's attribute wins, as 0 means that none
        // has been found yet.
        if (const int attribute = effect.GetOtherInt(PASSIVE_SKILL_OTHER_PHY_ATK_ATTRIBUTE); attribute && !attackAttr)
            attackAttr = toFlag(attribute);
        if (const int hp = effect.RessurectHP(); hp > 0)
            escapes.push_back({Status::EscapeFromDeath, int16_t(hp), false, {skill->name}});
        autoHP += std::max(effect.GetOtherInt(PASSIVE_SKILL_OTHER_AUTO_HP), 0);
        autoMP += std::max(effect.GetOtherInt(PASSIVE_SKILL_OTHER_AUTO_MP), 0);
        mpCostDec += effect.GetOtherInt(PASSIVE_SKILL_OTHER_LIGHTEN_MP);
        mpRecoveryInc += effect.GetOtherInt(PASSIVE_SKILL_OTHER_TURN_RECOVER_MP);
        speed += effect.GetOtherInt(PASSIVE_SKILL_OTHER_MUL_SPD);
        const int criticalBonus = effect.GetOtherInt(PASSIVE_SKILL_OTHER_CRITICAL_BONUS_RATE);
        switch (effect.GetOtherInt(PASSIVE_SKILL_OTHER_CRITICAL_BONUS_TYPE)) {
            case 1:
                criticalUp += criticalBonus;
                break;
            case 2:
                criticalDown += criticalBonus;
                break;
        }
    }
    // Only after the loop: set earlier, the default would look like a found attribute and block
    // the passives.
    if (!attackAttr) attackAttr = Game::Attribute::Phy;

    // Adds one magatama effect to the totals that the passives have begun; types without a case
    // change nothing. Natural MP recovery goes to mpRecovery, apart from the mpRecoveryInc of the
    // skills.
    const auto wear = [this](const Http::Magatama::SCMagatamaEffect& effect) {
        switch (effect.type) {
            case MAGATAMA_EFFECT_PHY_HIT_MUL:
                hit += effect.val;
                break;
            case MAGATAMA_EFFECT_PHY_HIT_EVA_MUL:
                avoid += effect.val;
                break;
            case MAGATAMA_EFFECT_STATUS_HIT_MUL:
                badStatusHit += effect.val;
                break;
            case MAGATAMA_EFFECT_STATUS_HIT_EVA_MUL:
                badStatusResist += effect.val;
                break;
            case MAGATAMA_EFFECT_PARTY_SPD_MUL:
                speed += effect.val;
                break;
            case MAGATAMA_EFFECT_CRITICAL_MUL:
                critical += effect.val;
                break;
            case MAGATAMA_EFFECT_MP_NATURAL_RECOVERTY:
                mpRecovery += effect.val;
                break;
            case MAGATAMA_EFFECT_ABNORMALITY_INVALID:
                barrier += effect.val;
                break;
            case MAGATAMA_EFFECT_RECOVERY_MUL:
                restoration += effect.val;
                break;
        }
    };
    for (const auto& stone : devil.mgtms)
        for (const auto& effect : stone.effs) wear(effect);
    for (const auto& effect : devil.getMgtmSetEffects()) wear(effect);
}

// Takes a flag, not an attribute number. A value with several bits, or with none, matches no place
// and gives 0.
int UnitSkills::boost(int attr) const {
    for (size_t i = 0; i < boost_.size(); ++i)
        if (attr == 1 << i) return boost_[i];
    return 0;
}

}  // namespace Ashgrove::Scenes::Battle
