#pragma once

#include "game/features/growth/Confirm.h"
#include "game/scenes/DevilSale/Confirm/Argument.h"

namespace Ashgrove::Scenes::DevilSale::Confirm {

// The bill, below the guide's question.
class View : public engine::Component {
public:
    Ref<engine::Text> txtDevilNum, txtMaccaNum, txtTicketNum;
    FIELDS(txtDevilNum, txtMaccaNum, txtTicketNum)
};

// The guide says how many devils go and what they fetch, and sells them if the player agrees.
class Control : public Common::Scene::With<Argument, Game::Growth::Confirm> {
    void describe() override;
    Routine carryOut() override;
    Routine explain() override { return leadToYes(2); }
};

}  // namespace Ashgrove::Scenes::DevilSale::Confirm
