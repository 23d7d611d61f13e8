#pragma once

#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Menu {

// A tile for each entry of the menu.
class View : public engine::Component {
public:
    std::vector<Ref<engine::Button>> btn;  // in the order of Control::NextScene
    FIELDS(btn)
};

}  // namespace Ashgrove::Scenes::Menu
