#pragma once

#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::SummonerList {

struct Argument {
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
};

}  // namespace Ashgrove::Scenes::SummonerList
