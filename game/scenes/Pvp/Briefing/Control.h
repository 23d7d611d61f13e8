#pragma once

#include "game/features/party/Briefing.h"
#include "game/scenes/Pvp/Briefing/Argument.h"
#include "game/scenes/Pvp/Briefing/View.h"

namespace Ashgrove::Scenes::Pvp::Briefing {

// The last screen before a battle in the arena: the player's party against the adversary's, as it is now.
class Control : public Common::Scene::With<Argument, Game::Party::Briefing> {
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void turnBack() override { back(); }
    void open() override;
    Routine begin() override;
    void back() override;
    Task<bool> mayLeaveByMenu() override;
    Routine start() override;

    PartyRef chosenParty() const;
    void showCost(int points);
    void showAdversary();
    void showOwnParty();
    Routine teachStart();
    Routine StartPvp(int cost);

    std::shared_ptr<Argument> given_;
    std::shared_ptr<Http::Party::SCParty> edited_;  // that the devil picker has handed back
    std::optional<Game::Pvp::Adversary> adversary_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Pvp::Briefing
