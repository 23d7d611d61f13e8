#pragma once

#include "engine/base/fields.h"
#include "engine/world/Node.h"
#include "game/common/settings/graphics.h"

namespace Ashgrove::Utility {

// Leaves out what a simpler picture can do without: mid below the highest quality, low only at the lowest.
class OmitBySetting : public engine::Component {
protected:
    void created() override {
        using Common::Context::GraphicsQualityLevel;
        const auto quality = Common::Context::GraphicsQuality();
        if (quality < GraphicsQualityLevel::High) omit(mid);
        if (quality < GraphicsQualityLevel::Normal) omit(low);
    }

private:
    using Nodes = std::vector<engine::Ref<engine::Node>>;
    static void omit(const Nodes& nodes) {
        for (const auto& node : nodes)
            if (node) node->setActive(false);
    }

    Nodes low, mid;
    FIELDS(low, mid)
};

}  // namespace Ashgrove::Utility
