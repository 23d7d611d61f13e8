#pragma once

#include "engine/base/fields.h"
#include "engine/space/Renderable.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common {

// Has the figure or the particles beside it drawn over everything with a lower order:
//
//     <solid ...><OrderInLayer sortingOrder="3"/></solid>
class OrderInLayer : public engine::Component {
protected:
    void started() override {
        if (const auto shown = node().get<engine::Renderable>()) shown->setSortingOrder(sortingOrder);
    }

private:
    int sortingOrder = 0;
    FIELDS(sortingOrder)
};

}  // namespace Ashgrove::Common
