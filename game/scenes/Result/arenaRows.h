#pragma once

#include "game/features/pvp/widgets.h"
#include "game/http/battle/records.h"

namespace Ashgrove::Scenes::Result {

// A row about the arena: its widget, what it has gained, and how far it is to the next step.
class PvpRowView : public engine::Component {
public:
    // Each sets the row up and gives what plays it.
    Routine showTier(const Http::Battle::SCPvp& pvp);
    Routine showDailyBonus(const Http::Battle::SCPvp& pvp);

private:
    void showPoints(int points, int gainLeft);
    void showWins(int wins);
    Routine playTier(Http::Battle::SCPvp pvp);
    Routine playDailyBonus(int wins);

    Ref<Node> trsIconTier, trsDailyBonus;
    Ref<engine::Text> txtPlus, txtNextValue, txtDesc;
    FIELDS(trsIconTier, trsDailyBonus, txtPlus, txtNextValue, txtDesc)

    Ref<Game::Pvp::IconTierView> iconTierView_;
    Ref<Game::Pvp::WinCountView> winCountView_;
};

}  // namespace Ashgrove::Scenes::Result
