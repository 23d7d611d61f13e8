#pragma once

#include "game/features/party/ListView.h"
#include "game/features/party/Screen.h"
#include "game/scenes/BattlePartySelect/Argument.h"

namespace Ashgrove::Scenes::BattlePartySelect {

// The player picks the party for one slot of the screen before a battle.
class Control : public Common::Scene::With<Argument, Game::Party::Screen> {
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override { finish(given_->partyIdx); }

    void choose(const PartyRef& party);
    void finish(int partyIdx);

    std::shared_ptr<Argument> given_;
    Ref<Game::Party::ListView> list_;
};

}  // namespace Ashgrove::Scenes::BattlePartySelect
