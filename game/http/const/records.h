#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Const {

// A step of a table: val holds from border up to the next step.
struct SCSegment {
    float border = 0, val = 0;
    FIELDS(border, val)
};

// The numbers that the server tunes the game with. Fields that nothing here reads are the server's own.
struct SCConst {
    static constexpr int MaxBuff = 1, MaxDebuff = -1;

    // Damage
    float calc_phydmg_base = 0, calc_phydmg_scale = 0, calc_phydmg_min = 0;
    float calc_phydmg_rand_min = 0, calc_phydmg_rand_max = 0;
    float calc_magdmg_base = 0, calc_magdmg_scale = 0, calc_magdmg_min = 0;
    float calc_magdmg_rand_min = 0, calc_magdmg_rand_max = 0;
    float calc_dmg_sub_correct = 0, calc_dmg_cri = 0;
    float calc_dmg_res_none = 0, calc_dmg_res_weak = 0, calc_dmg_res_strong = 0;
    float calc_phyatk_base = 0, calc_phyatk_param = 0, calc_phyatk_level = 0;
    float calc_magatk_base = 0, calc_magatk_param = 0, calc_magatk_level = 0;
    float calc_phydef_base = 0, calc_phydef_param = 0, calc_phydef_subparam = 0, calc_phydef_level = 0;
    float calc_magdef_base = 0, calc_magdef_param = 0, calc_magdef_subparam = 0, calc_magdef_level = 0;

    // Healing
    float calc_heal_scale = 0, calc_heal_min = 0, calc_heal_sub_correct = 0;
    float calc_heal_rand_min = 0, calc_heal_rand_max = 0;

    // Chances, in percent
    Array<SCSegment> calc_hit_agi, calc_hit_luk, calc_cri_luk;
    float calc_physical_hit_min = 0;
    float calc_bad_luck_base = 0, calc_bad_min = 0;
    float assist_receive_rate = 0, smn_support_rate = 0;

    // Conditions of a devil
    Array<SCSegment> bufdebuf_atk, bufdebuf_def, bufdebuf_agi;
    float poison_dmg = 0;
    int barrier_turn_num = 0;
    int redia_turn_num = 0, redia_heal_id = 0;
    float redia_heal_rate = 0;
    int curse_turn_num = 0;
    float curse_decrease_rate = 0;
    int infirmity_turn_num = 0;

    // Press turns: what an action costs beyond the one icon when it is repelled, drained or avoided
    int repel_turn_dmg = 0, drain_turn_dmg = 0, avoid_turn_dmg = 0;

    // Battles
    int pvp_mp_first = 0, pvp_mp_second = 0;
    int gk_limit_turn = 0, gk_limit_time = 0;
    int secret_enemy_max = 0;
    float assist_bonus_base = 0;
    float calc_aiauto_chainskill = 0;
    int ai_auto_repeat_count = 0;
    Array<int> enemy_ai_prio;

    // Prices and limits
    int recover_ap_cost = 0, recover_pp_cost = 0;
    int dungeon_withdraw_cost = 0, battle_continue_cost = 0;
    Array<int> devil_max_lv;  // by rarity, from 1
    int user_max_lv = 0;

    FIELDS(calc_magdmg_base, calc_phydmg_min, calc_phyatk_param, calc_magdef_base, calc_magdmg_min,
           calc_dmg_sub_correct, calc_magdmg_rand_min, calc_dmg_cri, calc_hit_agi, calc_phydmg_scale, calc_hit_luk,
           calc_magdef_param, calc_magdef_level, calc_phydef_base, calc_cri_luk, calc_phydmg_base, calc_magatk_base,
           calc_phydmg_rand_min, calc_phyatk_level, calc_phydef_param, calc_magdef_subparam, calc_phydef_level,
           calc_phydef_subparam, calc_magdmg_scale, calc_magdmg_rand_max, calc_magatk_level, calc_phydmg_rand_max,
           calc_dmg_res_none, calc_dmg_res_weak, calc_dmg_res_strong, calc_magatk_param, calc_phyatk_base,
           calc_heal_scale, calc_heal_min, calc_heal_sub_correct, calc_heal_rand_min, calc_heal_rand_max,
           calc_bad_luck_base, calc_bad_min, calc_physical_hit_min, calc_aiauto_chainskill, bufdebuf_atk, bufdebuf_def,
           bufdebuf_agi, poison_dmg, barrier_turn_num, redia_turn_num, redia_heal_rate, redia_heal_id, curse_turn_num,
           curse_decrease_rate, infirmity_turn_num, recover_ap_cost, recover_pp_cost, assist_bonus_base,
           dungeon_withdraw_cost, devil_max_lv, battle_continue_cost, pvp_mp_first, pvp_mp_second, gk_limit_turn,
           gk_limit_time, assist_receive_rate, secret_enemy_max, ai_auto_repeat_count, enemy_ai_prio, smn_support_rate,
           repel_turn_dmg, drain_turn_dmg, avoid_turn_dmg, user_max_lv)

    // The value of the last step that d has reached, or of the first when there is none.
    static float getSegment(const Array<SCSegment>& segments, float d);

    // Chances by how far the attacker is ahead of the target.
    float getHitAgi(int d) const { return getSegment(calc_hit_agi, float(d)); }
    float getHitLuk(int d) const { return getSegment(calc_hit_luk, float(d)); }
    float getCriLuk(int d) const { return getSegment(calc_cri_luk, float(d)); }

    // What a buff of this level, from MaxDebuff to MaxBuff, multiplies.
    float getBufDebufAtkRatio(int buff) const { return getBuffRatio(bufdebuf_atk, buff); }
    float getBufDebufDefRatio(int buff) const { return getBuffRatio(bufdebuf_def, buff); }
    float getBufDebufAgiRatio(int buff) const { return getBuffRatio(bufdebuf_agi, buff); }

private:
    static float getBuffRatio(const Array<SCSegment>& ratios, int buff);
};

}  // namespace Ashgrove::Http::Const
