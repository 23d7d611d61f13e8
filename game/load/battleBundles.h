#pragma once

#include "framework/ab/Data.h"
#include "game/http/battle/records.h"

namespace Ashgrove::Game::Load {

// Who and what comes up in a battle.
struct BattleCast {
    std::string stage;
    Http::Array<Http::Battle::SCParty> parties;
    Http::Array<Http::Battle::SCEnemySource> enemies;
    Http::Array<Http::Item::SCBattleItem> items;
    std::shared_ptr<Http::Battle::SCHelper> helper = {};
    Http::Array<Http::Battle::SCSummonerSupport> supports = {};
    std::shared_ptr<Http::Summoner::SCSummoner> socialSummoner = {};  // leads in place of the parties' own
};

// The files of the bundle server that a battle needs: stage, models, effects, voices. What the catalogue doesn't have
// is an empty place; what is needed twice is in it twice.
std::vector<ZORNFW::Ab::Entry> GetBattleAssetBundle(const BattleCast& cast);

}  // namespace Ashgrove::Game::Load
