#pragma once

#include "game/features/party/Model.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Scenes::Pvp::Defense {

// The screen is made anew after each picker, so the edits are kept in here until they are saved.
struct Argument {
    static constexpr const char* scene = "Pvp.Defense";
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
    std::shared_ptr<Http::Party::SCParty> party = std::make_shared<Http::Party::SCParty>();
    Game::Tutorial::Lesson igt = {};

    // The party as the server has it.
    int org_summoner = 0;
    std::vector<int64_t> org_devils = {};

    void SetOriginalParty() {
        org_summoner = party->summoner;
        org_devils = party->devils.entries();
    }
    bool IsEditParty() const { return party->summoner != org_summoner || party->devils.entries() != org_devils; }
};

}  // namespace Ashgrove::Scenes::Pvp::Defense
