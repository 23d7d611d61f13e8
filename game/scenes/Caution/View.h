/*
 * Holds the page's single button, to which the screen attaches its way onward.
 */
#pragma once

#include "engine/canvas/Button.h"
#include "game/common/ui/View.h"

namespace Ashgrove::Scenes::Caution {

class View : public Utility::MVC::View {
public:
    engine::Ref<engine::Button> btn;  // the whole page
    FIELDS(btn)
};

}  // namespace Ashgrove::Scenes::Caution
