#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/summonerlist/View.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Game::SummonerList {

// A screen with the player's summoners on cards, in the order that they choose.
class ListScreen : public Frame::Screen {
protected:
    using SummonerRef = SummonerList::SummonerRef;

    // In open, once there are summoners.
    void openList();
    // Shows them, sorted as they are; whoever marks cards or wants another order does that here.
    virtual void showList() { listView->ChangeSort(summoners, choices); }
    void arrange();  // as the player has chosen
    // The player pages through them as they are listed.
    void showDetails(const SummonerRef& summoner, Tutorial::Lesson lesson = {});

    Summoners summoners;
    SortFilter::Choices choices = sortChoices();
    Ref<View> listView;
};

}  // namespace Ashgrove::Game::SummonerList
