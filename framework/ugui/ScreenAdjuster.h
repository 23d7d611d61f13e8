#pragma once

#include <glm/vec2.hpp>
#include <string_view>

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace ZORNFW::uGUI {

// Scales its node once, so that what was laid out for one screen reaches the edges of one with other proportions.
class ScreenAdjuster : public engine::Component {
public:
    enum class ScalingMode { BothCase, LongerWidthCase, LongerHeightCase };

protected:
    void started() override;

private:
    float baseWidth = 640, baseHeight = 1136;
    ScalingMode scaleMode = ScalingMode::BothCase;
    FIELDS(baseWidth, baseHeight, scaleMode)
};
constexpr std::string_view valueNames(ScreenAdjuster::ScalingMode) { return "both, wide, tall"; }

}  // namespace ZORNFW::uGUI
