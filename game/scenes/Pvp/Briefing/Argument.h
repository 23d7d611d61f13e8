#pragma once

#include "game/features/pvp/Adversary.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Scenes::Pvp::Briefing {

struct Argument {
    static constexpr const char* scene = "Pvp.Briefing";
    Game::Pvp::Adversary adversary = {};  // as the lobby has listed them
    Game::Party::ModelRef parties = {};   // none: the server is asked
    Game::Tutorial::Lesson igt = {};
};

// The player has thought better of it.
struct Result {
    Game::Pvp::Adversary::Type type;
};

}  // namespace Ashgrove::Scenes::Pvp::Briefing
