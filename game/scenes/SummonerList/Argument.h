/*
 * Carries the summoners into the list screen and back out of it, so that the caller gets them as
 * they were left.
 */
#pragma once

#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::SummonerList {

struct Result {
    Http::Array<Http::Summoner::SCSummoner> summoners;  // as they were listed
};

struct Argument {
    static constexpr const char* scene = "SummonerList";
    using Result = SummonerList::Result;
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
};

}  // namespace Ashgrove::Scenes::SummonerList
