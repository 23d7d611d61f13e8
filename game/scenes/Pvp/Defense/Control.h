#pragma once

#include "game/features/party/EditView.h"
#include "game/features/party/Screen.h"
#include "game/scenes/Pvp/Defense/Argument.h"

namespace Ashgrove::Scenes::Pvp::Defense {

// The party that defends the player in the arena. It is saved when they leave, which they can't while it is empty.
class Control : public Common::Scene::With<Argument, Game::Party::Screen> {
    void receive(const Handover& result) override;
    void open() override;
    Routine begin() override;
    void back() override { act(saveAndLeave()); }
    Task<bool> mayLeaveByMenu() override { return SetDefenseParty(); }

    Routine greet();
    Routine OnClickSummoner();
    void pickDevil(int slot);
    Task<bool> CheckDefenseParty();
    Task<bool> SetDefenseParty();
    Routine saveAndLeave();

    std::shared_ptr<Argument> given_;
    PartyRef party_;
    bool isResultSetSummoner_ = false, invalidSameDevil_ = false;
    Ref<Game::Party::DetailView> view_;
};

}  // namespace Ashgrove::Scenes::Pvp::Defense
