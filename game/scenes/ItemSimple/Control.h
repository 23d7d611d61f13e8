#pragma once

#include "game/common/scene/Card.h"
#include "game/features/prize/View.h"
#include "game/scenes/ItemSimple/Argument.h"

namespace Ashgrove::Scenes::ItemSimple {

class View : public Common::UI::Dialog::View {
public:
    Ref<Game::Prize::View> icon;
    FIELDS_BEFORE(Common::UI::Dialog::View, icon)
};

// Tells what a prize is good for, over whatever screen shows it.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
protected:
    void open() override;
};

}  // namespace Ashgrove::Scenes::ItemSimple
