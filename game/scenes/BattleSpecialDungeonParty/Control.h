#pragma once

#include "game/features/party/Briefing.h"
#include "game/scenes/BattleSpecialDungeonParty/Argument.h"

namespace Ashgrove::Scenes::BattleSpecialDungeonParty {

// The parties before a quest of a special dungeon.
class Control : public Common::Scene::With<Argument, Game::Party::Briefing> {
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;
    Routine start() override;

    std::shared_ptr<Argument> given_;
};

}  // namespace Ashgrove::Scenes::BattleSpecialDungeonParty
