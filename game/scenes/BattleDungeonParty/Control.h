#pragma once

#include "game/features/party/Briefing.h"
#include "game/scenes/BattleDungeonParty/Argument.h"

namespace Ashgrove::Scenes::BattleDungeonParty {

// The two parties before a floor of the gate dungeon.
class Control : public Common::Scene::With<Argument, Game::Party::Briefing> {
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;
    Routine start() override;

    Routine teach(Lesson lesson);
    Routine moveDungeon(std::string warning);

    std::shared_ptr<Argument> given_;
};

}  // namespace Ashgrove::Scenes::BattleDungeonParty
