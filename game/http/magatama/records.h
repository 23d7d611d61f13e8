#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Magatama {

struct SCMagatamaEffect {
    int type = 0;  // MAGATAMA_EFFECT_...
    int val = 0;   // a percentage for the types that multiply
    FIELDS(type, val)
};

// What a devil gains from wearing num stones of one series.
struct SCMagatamaSetEffect : SCMagatamaEffect {
    int series_id = 0;
    int num = 0;  // 0 when the series has no set effect
    FIELDS_BEFORE(SCMagatamaEffect, series_id, num)
};

// A kind of magatama.
struct SCBD : SCData {
    int rarity = 0;
    int series = 0;
    int part = 0;  // MAGATAMA_PARTS_...
    FIELDS_BEFORE(SCData, rarity, series, part)
};

struct SCBDMagatamaEffect {
    int type = 0;
    std::string name;
    FIELDS(type, name)
};

struct SCBDMagatamaSeries : SCDataImage {
    int color = 0;  // RGBA, red in the top byte
    std::shared_ptr<SCMagatamaSetEffect> set_eff;
    std::string desc;
    FIELDS_BEFORE(SCDataImage, color, set_eff, desc)
};

// The costs, chances and levels of enhancing, in a table for each rarity from 1 to 6.
struct SCBDMagatamaParam {
    Array<int> remove_cost;
    Array<int> enhace_cost_1, enhace_cost_2, enhace_cost_3, enhace_cost_4, enhace_cost_5, enhace_cost_6;
    Array<int> true_upgrade_prob_1, true_upgrade_prob_2, true_upgrade_prob_3, true_upgrade_prob_4, true_upgrade_prob_5,
        true_upgrade_prob_6;
    Array<int> max_lv, true_enhance_lv;  // by rarity
    Array<int> option_open_lv_1, option_open_lv_2, option_open_lv_3, option_open_lv_4, option_open_lv_5,
        option_open_lv_6;
    Array<int> subparam_up_lv_1, subparam_up_lv_2, subparam_up_lv_3, subparam_up_lv_4, subparam_up_lv_5,
        subparam_up_lv_6;
    Array<int> option_up_lv_1, option_up_lv_2, option_up_lv_3, option_up_lv_4, option_up_lv_5, option_up_lv_6;
    FIELDS(remove_cost, enhace_cost_1, enhace_cost_2, enhace_cost_3, enhace_cost_4, enhace_cost_5, enhace_cost_6,
           true_upgrade_prob_1, true_upgrade_prob_2, true_upgrade_prob_3, true_upgrade_prob_4, true_upgrade_prob_5,
           true_upgrade_prob_6, max_lv, true_enhance_lv, option_open_lv_1, option_open_lv_2, option_open_lv_3,
           option_open_lv_4, option_open_lv_5, option_open_lv_6, subparam_up_lv_1, subparam_up_lv_2, subparam_up_lv_3,
           subparam_up_lv_4, subparam_up_lv_5, subparam_up_lv_6, option_up_lv_1, option_up_lv_2, option_up_lv_3,
           option_up_lv_4, option_up_lv_5, option_up_lv_6)
};

// A stone that the player owns, and that a devil can wear.
struct SCMagatama {
    int id = 0;
    int64_t uniq = 0;
    int lv = 0;
    int part = 0;                    // MAGATAMA_PARTS_...
    Array<SCMagatamaEffect> effs;    // main, sub, then the options that have opened
    int nxt_mval = 0, nxt_sval = 0;  // of the main and sub effect after the next enhancement
    int prc = 0;
    FIELDS(id, uniq, lv, part, effs, nxt_mval, nxt_sval, prc)
};

}  // namespace Ashgrove::Http::Magatama
