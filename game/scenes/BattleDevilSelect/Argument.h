#pragma once

#include "game/features/party/Model.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::BattleDevilSelect {

// The model has the changed party.
struct Result : Game::Party::Returned {};

// The slot that a devil is picked for before a battle.
struct Argument {
    static constexpr const char* scene = "BattleDevilSelect";
    using Result = BattleDevilSelect::Result;
    Game::Party::ModelRef model = std::make_shared<Game::Party::Model>();
    int selectedParty = 0;  // its number
    int pos = 0;
    std::shared_ptr<Http::Party::SCParty> party1 = {}, party2 = {};  // whose devils are marked
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::BattleDevilSelect
