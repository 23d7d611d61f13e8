#pragma once

#include "game/common/scene/Screen.h"
#include "game/http/offer/records.h"
#include "game/scenes/Offer/Argument.h"

namespace Ashgrove::Scenes::Offer {

// Packs that are on sale for a while. It closes after a purchase, or after telling how long they can still be had.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    void open() override;
    void back() override { act(close()); }

private:
    Routine buy(std::shared_ptr<Http::Item::SCPack> pack);
    Routine close();

    std::shared_ptr<Http::Offer::SCOffer> offer_;
};

}  // namespace Ashgrove::Scenes::Offer
