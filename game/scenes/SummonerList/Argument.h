#pragma once

#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::SummonerList {

struct Argument {
    static constexpr const char* scene = "SummonerList";
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
};

}  // namespace Ashgrove::Scenes::SummonerList
