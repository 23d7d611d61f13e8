/*
 * Holds the nodes below which the control creates its samples, and the one button that the prefab
 * already contains.
 */
#pragma once

#include "game/common/ui/LongPressEvent.h"
#include "game/utility/mvc/View.h"

namespace Ashgrove::Scenes::Widgets {

class View : public Utility::MVC::View {
public:
    engine::Ref<engine::Node> samples, tabs, buttons, prices;  // where they are put
    engine::Ref<Common::UI::LongPressEventWithSE> press;
    FIELDS(samples, tabs, buttons, prices, press)
};

}  // namespace Ashgrove::Scenes::Widgets
