#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "game/common/utility/mvc/View.h"

namespace Ashgrove::Scenes::Home {

class View : public Utility::MVC::View {
public:
    // A line of the menu
    struct Line {
        engine::Ref<engine::Button> btn;
        engine::Ref<engine::Text> txt;
        FIELDS(btn, txt)
    };

    engine::Ref<engine::Text> txtName;
    std::vector<Line> menu;
    engine::Ref<engine::Button> btnTitle;
    FIELDS(txtName, menu, btnTitle)
};

}  // namespace Ashgrove::Scenes::Home
