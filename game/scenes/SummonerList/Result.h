#pragma once

#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::SummonerList {

struct Result {
    Http::Array<Http::Summoner::SCSummoner> summoners;  // as they were listed
};

}  // namespace Ashgrove::Scenes::SummonerList
