#pragma once

#include "game/common/scene/Card.h"
#include "game/scenes/Party/Duplicate/Argument.h"

namespace Ashgrove::Scenes::Party::Duplicate {

class View : public Common::UI::Dialog::View {
public:
    std::vector<Ref<Node>> trsDevilRootArray;
    FIELDS_BEFORE(Common::UI::Dialog::View, trsDevilRootArray)
};

// Tells the player which devils can't fight in two parties at once.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Party::Duplicate
