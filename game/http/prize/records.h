#pragma once

#include "game/http/define/Game.h"
#include "game/http/magatama/records.h"

namespace Ashgrove::Http::Prize {

using Server::Define::Game::PrizeType;

// Anything that can be won, given, bought or asked for.
struct SCPrize {
    PrizeType type = {};
    int id = 0;  // in the master table of that type
    int num = 0;
    std::string param;  // of a devil its archetype, of a devil item its rarity
    FIELDS(type, id, num, param)
};

struct SCPrizeText : SCPrize {
    std::string txt;  // said in place of what the prize is called
    FIELDS_BEFORE(SCPrize, txt)
};

struct SCPrizeEx : SCPrize {
    std::shared_ptr<Magatama::SCMagatama> mgtm;
    FIELDS_BEFORE(SCPrize, mgtm)
};

// What a prize is called when no other table names it; found by type and id.
struct SCBDPrize : SCDataImage {
    PrizeType type = {};
    std::string desc;
    FIELDS_BEFORE(SCDataImage, type, desc)
};

// What a pack gives each day, until its term ends.
struct SCDailyPrize {
    Array<SCPrize> prize;
    int64_t term_end_ts = 0;
    FIELDS(prize, term_end_ts)
};

}  // namespace Ashgrove::Http::Prize
