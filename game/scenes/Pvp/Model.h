#pragma once

#include "game/http/pvp/messages.h"

namespace Ashgrove::Scenes::Pvp {

// The first three in the order of Adversary::Type.
enum class Tab { Pvp, Rival, Log, Ranking };
enum class RankingType { SeasonHigh, SeasonMiddle, SeasonLow, History };

// What the lobby has heard from the server, and which of it the player looks at. A list is none until it has come.
struct Model {
    Tab tab = Tab::Pvp;
    RankingType rankingType = RankingType::SeasonHigh;

    std::shared_ptr<Http::Pvp::PvpResponse> Pvp;
    std::shared_ptr<Http::Pvp::PvpOpponentGetResponse> Opponent;
    std::shared_ptr<Http::Pvp::PvpRivalGetResponse> Rival;
    std::shared_ptr<Http::Pvp::PvpLogGetResponse> Log;
    std::shared_ptr<Http::Pvp::PvpSeasonRankingGetResponse> SeasonRanking;  // the band that was asked for last
    std::shared_ptr<Http::Pvp::PvpHistoryRankingGetResponse> HistoryRanking;
};

}  // namespace Ashgrove::Scenes::Pvp
