#pragma once

#include "game/http/devil/records.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Http::Gacha {

// What one draw or one exchange costs: `num` of it, and nothing when that is below 1.
struct SCMaterial : Prize::SCPrize {
    std::string desc;
    int own = 0;
    FIELDS_BEFORE(SCPrize, desc, own)
};

// A summoning, or an exchange of pieces for their devil.
struct SCGacha : SCDataImage {
    SCMaterial material;
    int category = 0;  // GACHA_CATEGORY_...
    std::string desc;
    int64_t start_ts = 0, end_ts = 0;  // no end is shown for 0
    int piece_price = 0;               // in macca
    bool is_keep_piece = false;        // it stays in the list when its pieces have been sold
    std::string how_to_get;            // its material
    FIELDS_BEFORE(SCDataImage, material, category, desc, start_ts, end_ts, piece_price, is_keep_piece, how_to_get)
};

// A devil that has just been drawn. `is_new` says that the player has never had its kind.
struct SCGachaExecDevil : Devil::SCDevil {
    int premium_skill_idx = 0;  // the slot of the skill that it has brought along; below 0 for none
    std::string greeting;
    FIELDS_BEFORE(SCDevil, premium_skill_idx, greeting)

    bool HasPremiumSkill() const { return premium_skill_idx >= 0; }
    int GetPremiumSkillIndex() const { return premium_skill_idx; }
    // The first slot that awakening opens, or -1.
    int GetAwakenSkillIndex() const {
        for (size_t i = 0; BD() && i < BD()->skl.size(); ++i)
            if (BD()->skl[i] && BD()->skl[i]->is_awake) return int(i);
        return -1;
    }
};

struct SCGachaDevil : Devil::SCDevil {
    std::string desc;
    FIELDS_BEFORE(SCDevil, desc)
};

struct SCGachaRateDevil : Devil::SCDevil {
    float rate = 0;
    FIELDS_BEFORE(SCDevil, rate)
};

}  // namespace Ashgrove::Http::Gacha
