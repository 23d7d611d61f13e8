/*
 * Component of the logo page, with its button public for the screen's click handler.
 */
#pragma once

#include "engine/canvas/Button.h"
#include "game/common/utility/mvc/View.h"

namespace Ashgrove::Scenes::Logo {

class View : public Utility::MVC::View {
public:
    engine::Ref<engine::Button> btn;  // the whole page
    FIELDS(btn)
};

}  // namespace Ashgrove::Scenes::Logo
