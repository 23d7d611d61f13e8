#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/growth/stepViews.h"

namespace Ashgrove::Scenes::DevilSale::Confirm {

// The bill, below the guide's question.
class View : public engine::Component {
public:
    Ref<engine::Text> txtDevilNum, txtMaccaNum, txtTicketNum;
    FIELDS(txtDevilNum, txtMaccaNum, txtTicketNum)
};

// The guide says how many devils go and what they fetch, and sells them if the player agrees.
class Control : public Game::Frame::Screen {
protected:
    void open() override;
    Routine begin() override;

private:
    Routine teach();
    Routine DevilSaleProc();

    Ref<Game::Growth::ConfirmView> question_;
};

}  // namespace Ashgrove::Scenes::DevilSale::Confirm
