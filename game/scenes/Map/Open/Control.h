/*
 * Joins a dialog view that has one more image with the pop-up screen that creates and fills it.
 */
#pragma once

#include "game/common/scene/Screen.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ui/parts.h"
#include "game/scenes/Map/Open/Argument.h"

namespace Ashgrove::Scenes::Map::Open {

class View : public Common::UI::Dialog::View {
public:
    Ref<engine::RawImage> rimg;
    FIELDS_BEFORE(Common::UI::Dialog::View, rimg)
};

// Tells that an area has opened, with its landmark.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    void open() override;
    // No button has the index -1, so it cannot be mistaken for a pressed one.
    void back() override { view_->Close(-1); }

private:
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Map::Open
