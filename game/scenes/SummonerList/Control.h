#pragma once

#include "game/features/summonerlist/ListScreen.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/SummonerList/Argument.h"

namespace Ashgrove::Scenes::SummonerList {

// All of the player's summoners, each on a card that leads to their details.
class Control : public Common::Scene::With<Argument, Game::SummonerList::ListScreen> {
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;
    void showList() override;

    Game::Tutorial::Lesson lesson_;
    SummonerRef pupil_;  // who learns a skill in it
};

}  // namespace Ashgrove::Scenes::SummonerList
