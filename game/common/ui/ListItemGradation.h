#pragma once

#include "engine/base/fields.h"
#include "engine/canvas/Graphic.h"

namespace Ashgrove::Common::UI {

// Tints the rows of a list from one colour to another, the further down the more.
class ListItemGradation : public engine::Component {
public:
    void Setup(int idx, int max) {
        const engine::Color color = startColor + (endColor - startColor) * (float(idx) / float(std::max(max, 1)));
        for (const auto& graphic : graphics) graphic->setColor(color);
    }

private:
    engine::Color startColor, endColor;
    std::vector<engine::Ref<engine::Graphic>> graphics;
    FIELDS(startColor, endColor, graphics)
};

}  // namespace Ashgrove::Common::UI
