#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/summonerlist/View.h"

namespace Ashgrove::Scenes::ItemList::SelectSummoner {

// Which summoner is to forget their skills, for a ticket.
class Control : public Game::Frame::Screen {
protected:
    void open() override;
    void back() override;

private:
    using SummonerRef = Game::SummonerList::SummonerRef;

    void arrange();
    Routine chooseOrder();
    Routine reset(SummonerRef summoner);
    void showDetails(const SummonerRef& summoner);

    Game::SortFilter::Choices choices_ = Game::SummonerList::sortChoices();
    Game::SummonerList::Summoners summoners_;
    Ref<Game::SummonerList::View> view_;
};

}  // namespace Ashgrove::Scenes::ItemList::SelectSummoner
