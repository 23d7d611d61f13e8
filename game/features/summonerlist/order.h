#pragma once

#include "game/features/sortfilter/Choices.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Game::SummonerList {

using SummonerRef = std::shared_ptr<Http::Summoner::SCSummoner>;
using Summoners = Http::Array<Http::Summoner::SCSummoner>;

// By level or by skill points; all lists of summoners share the player's choice.
SortFilter::Choices sortChoices();
// A new list without empty entries, in which equal ones stay as they were.
Summoners sorted(Summoners summoners, const SortFilter::Choice& choice);

}  // namespace Ashgrove::Game::SummonerList
