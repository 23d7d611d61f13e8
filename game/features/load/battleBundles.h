#pragma once

#include "framework/ab/Data.h"
#include "game/http/battle/messages.h"

namespace Ashgrove::Game::Load {

// The files of the bundle server that a battle needs: stage, models, effects, voices. What the catalogue doesn't have
// is an empty place; what is needed twice is in it twice.
std::vector<ZORNFW::Ab::Entry> GetBattleAssetBundle(const Http::Battle::BattleEntryResponse& battle);

}  // namespace Ashgrove::Game::Load
