#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/summonerlist/View.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Scenes::SummonerList {

// All of the player's summoners, each on a card that leads to their details.
class Control : public Game::Frame::Screen {
    using SummonerRef = Game::SummonerList::SummonerRef;

    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

    void arrange();
    Routine chooseOrder();
    void showDetails(const SummonerRef& summoner);

    Game::SummonerList::Summoners summoners_;
    Game::SortFilter::Choices choices_ = Game::SummonerList::sortChoices();
    Game::Tutorial::Lesson lesson_;
    SummonerRef pupil_;  // who learns a skill in it
    Ref<Game::SummonerList::View> view_;
};

}  // namespace Ashgrove::Scenes::SummonerList
