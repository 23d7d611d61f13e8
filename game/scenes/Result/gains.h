#pragma once

#include "game/http/result/records.h"
#include "game/scenes/Result/Gauge.h"

namespace Ashgrove::Scenes::Battle {
class Model;
}

// Who has gained what in a battle, from the server's records of before and after.
namespace Ashgrove::Scenes::Result {

using Http::Result::SCReward;

struct SummonerInfo {
    int id = 0;
    GaugeProc gauge;
};

struct DevilInfo {
    Http::Devil::SCDevil before, after;
    GaugeProc gauge;
};

// One without a level record stays on their level.
SummonerInfo gainOf(const Http::Summoner::SCSummoner& entered, const SCReward& reward);
DevilInfo gainOf(const Http::Devil::SCDevil& entered, const SCReward& reward);
GaugeProc playerGauge(const SCReward& reward);

// Those who are shown: all of the player's own, but only the first summoner where the battle isn't theirs to share.
std::vector<SummonerInfo> summonersOf(const Battle::Model& battle, const SCReward& reward);
std::vector<DevilInfo> devilsOf(const Battle::Model& battle, const SCReward& reward);

}  // namespace Ashgrove::Scenes::Result
