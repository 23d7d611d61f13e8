#pragma once

#include "game/features/party/Model.h"
#include "game/http/pvp/lists.h"

namespace Ashgrove::Game::Pvp {

// Whom the player is about to fight, from whichever of the arena's lists.
struct Adversary {
    enum Type { Opponent, Rival, Log };

    static Adversary of(const Http::Pvp::SCOpponent& opponent);
    static Adversary of(const Http::Pvp::SCRival& rival);
    static Adversary of(const Http::Pvp::SCLog& attack);

    Type type = Opponent;
    int user_id = 0, rival_id = 0;  // one of them
    int64_t log_id = 0;             // of a revenge
    std::string name = {};
    std::string picture = {};  // a rival's, in place of the summoner's
    int usePoint = 0;          // PP
    Party::PartyRef party = {};
};

}  // namespace Ashgrove::Game::Pvp
