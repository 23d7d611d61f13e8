#pragma once

#include "game/common/scene/Screen.h"
#include "game/http/shop/records.h"
#include "game/scenes/Shop/PackBuy/Argument.h"

namespace Ashgrove::Scenes::Shop::PackBuy {

// A pack of the shop to look into, and to buy once.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    void open() override;
    void back() override;

private:
    Routine buy();

    std::shared_ptr<Http::Shop::SCProductItem> item_;
};

}  // namespace Ashgrove::Scenes::Shop::PackBuy
