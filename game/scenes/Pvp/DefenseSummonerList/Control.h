/*
 * Declares the picker of the defence's leader, in which a tap and the tutorial's step both end in
 * pick, and pick leaves with the chosen uniq.
 */
#pragma once

#include "game/features/summonerlist/ListScreen.h"
#include "game/scenes/Pvp/DefenseSummonerList/Argument.h"

namespace Ashgrove::Scenes::Pvp::DefenseSummonerList {

// The player picks who leads their defence.
class Control : public Common::Scene::With<Argument, Game::SummonerList::ListScreen> {
    void open() override;
    Routine begin() override;
    void showList() override;

    void pick(int64_t uniq) { leave(Result{uniq}); }

    std::shared_ptr<Argument> given_;
};

}  // namespace Ashgrove::Scenes::Pvp::DefenseSummonerList
