#pragma once

#include "game/features/devillist/DevilBox.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {

class SkillJourney : public GrowthJourney {
protected:
    // Kinds. The golem has the rarity 2, and holds the slash, which can be raised; the stormbird passes that on.
    static constexpr int golem = 103, lantern = 104, stormbird = 105, emberling = 101, hare = 102;
    static constexpr int curse = 116, mending = 301;  // what the last two pass on, for 2 points

    // From the confirmation to the result's Next.
    void agreeAndWatch(const std::string& result) {
        player().tap("btnYes");
        reach(result);
        player().find("btn_next");
    }
};

}  // namespace tests
