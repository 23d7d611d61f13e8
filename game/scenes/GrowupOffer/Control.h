#pragma once

#include "game/common/scene/Screen.h"
#include "game/http/offer/records.h"
#include "game/scenes/GrowupOffer/Argument.h"

namespace Ashgrove::Scenes::GrowupOffer {

// A pack whose prizes come level by level, and the levels that the player has reached.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    Task<bool> load() override;
    void open() override;
    void back() override;

private:
    std::shared_ptr<Http::Offer::SCGrowupOffer> offer_data_;
};

}  // namespace Ashgrove::Scenes::GrowupOffer
