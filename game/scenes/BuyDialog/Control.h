#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/BuyDialog/Argument.h"
#include "game/scenes/BuyDialog/View.h"

namespace Ashgrove::Scenes::BuyDialog {

// One product over its shop, which a tap on the price buys once.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    void open() override;
    void back() override;

private:
    Routine buy();
    Routine exchange();

    Argument sale_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::BuyDialog
