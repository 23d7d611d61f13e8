#pragma once

#include "game/features/party/Briefing.h"
#include "game/scenes/BattleQuestParty/Argument.h"

namespace Ashgrove::Scenes::BattleQuestParty {

// The parties before a quest of the story or the park.
class Control : public Common::Scene::With<Argument, Game::Party::Briefing> {
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;
    Routine start() override;

    const Http::Quest::SCQuestBase& quest() const;
    bool isTaught(int lesson) const;
    Routine teachParties();

    std::shared_ptr<Argument> given_;
};

}  // namespace Ashgrove::Scenes::BattleQuestParty
