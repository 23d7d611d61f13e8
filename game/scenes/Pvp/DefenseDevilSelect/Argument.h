#pragma once

#include "game/http/party/records.h"

namespace Ashgrove::Scenes::Pvp::DefenseDevilSelect {

struct Argument {
    static constexpr const char* scene = "Pvp.DefenseDevilSelect";
    int idx = 0;                                       // the slot
    std::shared_ptr<Http::Party::SCParty> party = {};  // whose devils are marked
    int64_t selected = 0;                              // the devil in the slot
};

// There is none when the player has picked nobody.
struct Result {
    int idx = 0;
    int64_t devil_uniq = 0;
};

}  // namespace Ashgrove::Scenes::Pvp::DefenseDevilSelect
