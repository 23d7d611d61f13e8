#pragma once

#include "game/features/tutorial/steps.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::Pvp::DefenseSummonerList {

struct Argument {
    static constexpr const char* scene = "Pvp.DefenseSummonerList";
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
    int64_t selectSummoner = 0;  // who leads the defence now
    Game::Tutorial::Lesson igt = {};
};

// There is none when the player has picked nobody.
struct Result {
    int64_t summoner_uniq = 0;
};

}  // namespace Ashgrove::Scenes::Pvp::DefenseSummonerList
