#pragma once

#include "game/features/summonerlist/ListScreen.h"
#include "game/scenes/ItemList/SelectSummoner/Argument.h"

namespace Ashgrove::Scenes::ItemList::SelectSummoner {

// Which summoner is to forget their skills, for a ticket.
class Control : public Common::Scene::With<Argument, Game::SummonerList::ListScreen> {
protected:
    void open() override;
    void back() override;

private:
    Routine reset(SummonerRef summoner);
};

}  // namespace Ashgrove::Scenes::ItemList::SelectSummoner
