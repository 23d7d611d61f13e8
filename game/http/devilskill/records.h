#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::DevilSkill {

// A skill slot of a devil.
struct SCSkill {
    int id = 0;  // 0 when the slot is empty
    int lv = 0;
    FIELDS(id, lv)
};

// What raising a skill's level changes.
struct SCSkillLevel {
    int need_point = 0;
    int affect_type = 0;                   // SKILL_LEVEL_AFFECT_...
    int init_param1 = 0, init_param2 = 0;  // at level 1
    int lvup_param1 = 0, lvup_param2 = 0;  // added by each level
    FIELDS(need_point, affect_type, init_param1, init_param2, lvup_param1, lvup_param2)
};

struct SCAtvDamage {
    float power = 0;
    int8_t status = 0;  // STATUS_...: what corrects the damage, by the weight of status_val
    float status_val = 0;
    int16_t cri = 0;
    float hit = 0;
    int8_t hit_status = 0;
    FIELDS(power, status, status_val, cri, hit, hit_status)
};

struct SCAtvHeal {
    float power = 0;
    int8_t status = 0;  // STATUS_...: what corrects the healing, by the weight of status_val
    float status_val = 0;
    int8_t ressurect = 0;  // revives with this percentage of the HP
    bool poison = false, bind = false, charm = false, close = false, curse = false, infirmity = false;  // cured
    int8_t rate_val = 0;    // percentage of the target's full HP
    int16_t fixed_val = 0;  // HP
    int8_t mp = 0;
    FIELDS(power, status, status_val, ressurect, poison, bind, charm, close, curse, infirmity, rate_val, fixed_val, mp)
};

struct SCAtvBuff {
    int8_t turn = 0;
    int8_t atk = 0, def = 0, agi = 0;   // stages up or down
    int8_t purgeup = 0, purgedown = 0;  // ends the raised or the lowered stages
    int8_t random = 0;                  // changes so many of the three at random instead
    FIELDS(turn, atk, def, agi, purgeup, purgedown, random)
};

struct SCAtvGood {
    int16_t charge_phy = 0, charge_mag = 0;
    int8_t force_critical = 0, repel_phy = 0, repel_mag = 0;
    bool good_barrier = false, good_redia = false;
    FIELDS(charge_phy, charge_mag, force_critical, repel_phy, repel_mag, good_barrier, good_redia)
};

struct SCAtvGoodCancel {
    bool charge_phy = false, charge_mag = false, force_cri = false, repel_phy = false, repel_mag = false,
         barrier = false, redia = false;
    FIELDS(charge_phy, charge_mag, force_cri, repel_phy, repel_mag, barrier, redia)
};

// The chance of each ailment.
struct SCAtvBad {
    float poison = 0, bind = 0, charm = 0, close = 0, curse = 0, infirmity = 0;
    FIELDS(poison, bind, charm, close, curse, infirmity)
};

struct SCOther {
    int type = 0;
    float value = 0;
    FIELDS(type, value)
};

// The effects of a skill that are told by a type and a number.
struct OtherEffects {
    Array<SCOther> other;

    // Of the first effect of this type; 0 without one.
    float GetOtherValue(int type) const {
        for (const SCOther& effect : other)
            if (effect.type == type) return effect.value;
        return 0;
    }
    int GetOtherInt(int type) const { return int(GetOtherValue(type)); }
    bool GetOtherBool(int type) const { return GetOtherValue(type) != 0; }
};

// What a skill does when a devil uses it. Each block is there when the skill has that kind of effect.
struct SCActive : OtherEffects {
    uint8_t type = 0;      // SKILL_TYPE_...
    uint8_t category = 0;  // SKILL_CATEGORY_...
    uint8_t attr = 0;      // bit of the attribute
    uint8_t target = 0;    // TARGET_TYPE_...
    uint8_t hit_min = 0, hit_max = 0;
    uint8_t cost_type = 0;  // SKILL_COST_TYPE_...
    int16_t cost = 0;
    int8_t use_limit_count = 0;  // in a battle; 0 for no limit
    bool pvp_disabled = false;
    int sp_idx = -1;      // the special skill's cameras and effects; -1 for an ordinary skill
    int next_skill = -1;  // follows this one; 0 or below for none
    int anim_type = 0;    // ANIMATION_TYPE_...
    std::string invoke_effect, world_effect;
    int hit_effect_type = 0;  // HIT_EFFECT_TYPE_...
    std::string hit_effect;
    std::string se_invoke, se_hit, se_world;
    std::shared_ptr<SCSkillLevel> skl_lv;
    std::shared_ptr<SCAtvDamage> damage;
    std::shared_ptr<SCAtvHeal> heal;
    std::shared_ptr<SCAtvBuff> buff;
    std::shared_ptr<SCAtvGood> good;
    std::shared_ptr<SCAtvGoodCancel> good_cancel;
    std::shared_ptr<SCAtvBad> bad;
    FIELDS(type, category, attr, target, hit_min, hit_max, cost_type, cost, use_limit_count, pvp_disabled, sp_idx,
           next_skill, anim_type, invoke_effect, world_effect, hit_effect_type, hit_effect, se_invoke, se_hit, se_world,
           skl_lv, damage, heal, buff, good, good_cancel, bad, other)

    bool IsTargetEnemySingle() const;
    bool IsTargetEnemyAll() const;
    bool IsTargetEnemyRandom() const;
    bool IsTargetPartSingle() const;
    bool IsTargetPartAll() const;
    bool IsTargetPartRandom() const;
    bool IsTargetOwn() const;
    bool IsTargetSingle() const { return IsTargetEnemySingle() || IsTargetPartSingle(); }
    bool IsTargetAll() const { return IsTargetEnemyAll() || IsTargetPartAll(); }
    bool IsTargetRandom() const { return IsTargetEnemyRandom() || IsTargetPartRandom(); }
    bool IsTargetEnemy() const { return IsTargetEnemySingle() || IsTargetEnemyAll() || IsTargetEnemyRandom(); }
    bool IsTargetPart() const { return !IsTargetEnemy(); }  // the user among them

    bool IsPhy() const;
    bool IsMag() const;
    bool IsDamage() const { return damage != nullptr; }
    bool IsBad() const;
    bool IsRessurect() const { return Ressucert() > 0; }
    int Ressucert() const { return heal ? heal->ressurect : 0; }

    bool IsDrain() const { return DrainHP() != 0 || DrainMP() != 0; }
    float DrainHP() const;
    float DrainMP() const;
    int SelfDamagePer() const;
    int PressBonus() const;
    bool IsAnalyzeAllOpen() const;
    bool IsAnalyzeOneOpen() const;

    // What the skill's level changes, in words.
    std::string GetLvUpDesc(int lv) const;
};

struct SCPsvResist {
    int8_t attr = 0;  // ATTRIBUTE_...
    int8_t type = 0;  // ATTRIBUTE_RESISTANCE_...
    FIELDS(attr, type)
};

struct SCPsvBoost {
    int8_t attr = 0;  // ATTRIBUTE_..., or 9 for healing
    int16_t rate = 0;
    FIELDS(attr, rate)
};

struct SCPsvUp {
    int16_t hp = 0, mp = 0;                               // percent
    int16_t str = 0, mag = 0, vit = 0, agi = 0, luk = 0;  // points
    int16_t exp = 0, macca = 0, drop = 0;                 // percent
    FIELDS(hp, mp, str, mag, vit, agi, luk, exp, macca, drop)
};

struct SCPsvRateUp {
    int16_t cri = 0, hit = 0, eva = 0, status_hit = 0, status_resist = 0;
    float status_recover = 0;
    FIELDS(cri, hit, eva, status_hit, status_resist, status_recover)
};

// Damage dealt and taken, for actions that match DAMAGE_BONUS_TARGET_...
struct SCPsvDamage {
    int8_t up_type = 0;
    float up_rate = 0;
    int8_t cut_type = 0;
    float cut_rate = 0;
    FIELDS(up_type, up_rate, cut_type, cut_rate)
};

struct SCPsvAvoid {
    int8_t type = 0;  // BAD_STATUS_...
    int8_t rate = 0;
    FIELDS(type, rate)
};

// Effects that wait for something: an attack by the devil, one on it, or a moment of the battle.
struct SCPsvCond {
    int8_t attack_type = 0;     // COND_ATTACK_TYPE_...
    uint8_t attack_effect = 0;  // ADD_EFFECT_ATTACK_...
    int attack_value = 0;
    int8_t damage_type = 0;     // COND_DAMAGE_TYPE_...
    uint8_t damage_effect = 0;  // ADD_EFFECT_DAMAGE_...
    int damage_value = 0;
    int8_t timing_type = 0;        // COND_TIMING_TYPE_...
    int8_t timing_target = 0;      // COND_TIMING_TARGET_...
    int8_t timing_conditions = 0;  // COND_TIMING_CONDITIONS_...
    uint8_t timing_effect = 0;     // ADD_EFFECT_TIMING_...
    int timing_value = 0;          // the skill to use then
    FIELDS(attack_type, attack_effect, attack_value, damage_type, damage_effect, damage_value, timing_type,
           timing_target, timing_conditions, timing_effect, timing_value)
};

// What a skill does in the gate dungeon.
struct SCPsvGD {
    float floor_damage_cut = 0;  // percent
    bool avoid_dark = false;
    FIELDS(floor_damage_cut, avoid_dark)
};

// What a skill does for the devil that has it, without being used.
struct SCPassive : OtherEffects {
    Array<SCPsvResist> resist;
    Array<SCPsvBoost> boost;
    std::shared_ptr<SCPsvUp> up;
    std::shared_ptr<SCPsvRateUp> rate_up;
    std::shared_ptr<SCPsvDamage> damage;
    Array<SCPsvAvoid> avoid;
    std::shared_ptr<SCPsvCond> cond;
    std::shared_ptr<SCPsvGD> gd;
    FIELDS(resist, boost, up, rate_up, damage, avoid, cond, gd, other)

    int16_t RessurectHP() const;
    float getHPRatio() const { return up ? up->hp * 0.01f : 0; }
    float getMPRatio() const { return up ? up->mp * 0.01f : 0; }
    float getExpRatio() const { return up ? up->exp * 0.01f : 0; }
    float getMaccaRatio() const { return up ? up->macca * 0.01f : 0; }
    float getDropRatio() const { return up ? up->drop * 0.01f : 0; }
    float getCriticalRatio() const { return rate_up ? rate_up->cri * 0.01f : 0; }
    float getAutoHPRatio() const;
    float getAutoMPRatio() const;
    float getCounterRatio() const;
    float getCounterPowerRatio() const;
};

// A skill of devils: active, passive or both.
struct SCBD : SCDataImage {
    std::string desc;
    std::shared_ptr<SCActive> active;
    std::shared_ptr<SCPassive> passive;
    int cap_pt = 0;  // skill points that learning it costs
    int max_level = 0;
    FIELDS_BEFORE(SCDataImage, desc, active, passive, cap_pt, max_level)
};

// The text for what a skill's level changes, with places for "[param1]" and "[param2]".
struct SCBDSkillLevelAffect {
    int type = 0;  // SKILL_LEVEL_AFFECT_...
    std::string desc;
    FIELDS(type, desc)
};

}  // namespace Ashgrove::Http::DevilSkill
