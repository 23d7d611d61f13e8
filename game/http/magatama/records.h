#pragma once

#include <array>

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

// What enhancing costs, what it takes luck for, and when a magatama's effects get better.
struct SCBDMagatamaParam {
    using ByRarity = std::array<Array<int>, 6>;  // one list for each rarity, from 1

    Array<int> remove_cost;                   // by rarity, from 1
    Array<int> max_lv, true_enhance_lv;       // by rarity, from 0
    ByRarity enhace_cost, true_upgrade_prob;  // by level
    ByRarity option_open_lv;                  // of each option
    ByRarity subparam_up_lv, option_up_lv;    // the levels at which they rise

    // The server numbers the lists, as in "enhace_cost_1".
    template <class Visit>
    void visitFields(Visit&& visit) {
        const auto visitLists = [&visit](std::string name, ByRarity& lists) {
            name += "_1";
            for (Array<int>& list : lists) {
                visit(name, list);
                ++name.back();
            }
        };
        visit("remove_cost", remove_cost);
        visitLists("enhace_cost", enhace_cost);
        visitLists("true_upgrade_prob", true_upgrade_prob);
        visit("max_lv", max_lv);
        visit("true_enhance_lv", true_enhance_lv);
        visitLists("option_open_lv", option_open_lv);
        visitLists("subparam_up_lv", subparam_up_lv);
        visitLists("option_up_lv", option_up_lv);
    }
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

    // Its kind; none when master data doesn't know it.
    const std::shared_ptr<const SCBD>& BD() const;
};

}  // namespace Ashgrove::Http::Magatama
