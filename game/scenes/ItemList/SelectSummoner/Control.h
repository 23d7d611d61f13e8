#pragma once

#include "game/features/summonerlist/ListScreen.h"

namespace Ashgrove::Scenes::ItemList::SelectSummoner {

// Which summoner is to forget their skills, for a ticket.
class Control : public Game::SummonerList::ListScreen {
protected:
    void open() override;
    void back() override;

private:
    Routine reset(SummonerRef summoner);
};

}  // namespace Ashgrove::Scenes::ItemList::SelectSummoner
