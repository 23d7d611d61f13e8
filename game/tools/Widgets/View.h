#pragma once

#include "engine/base/fields.h"
#include "engine/world/Node.h"
#include "game/common/ui/View.h"

namespace Ashgrove::Scenes::Widgets {

class View : public Utility::MVC::View {
public:
    engine::Ref<engine::Node> tabs, page;  // where they are put
    FIELDS(tabs, page)
};

}  // namespace Ashgrove::Scenes::Widgets
