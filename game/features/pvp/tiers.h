#pragma once

#include "game/http/pvp/records.h"

// The ladder of the arena, by the server's table.
namespace Ashgrove::Game::Pvp {

using Http::Pvp::SCBDPvpTier;

constexpr int DAILY_BONUS_MAX = 7;  // the victories of a day that are counted

const SCBDPvpTier* findTier(int id);       // none when there is no such
const SCBDPvpTier* tierAbove(int points);  // none at the top
int tierAt(int points);                    // its id; 0 without a table

}  // namespace Ashgrove::Game::Pvp
