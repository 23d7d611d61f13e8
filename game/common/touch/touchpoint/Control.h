#pragma once

#include <glm/vec2.hpp>
#include <optional>

#include "engine/world/Component.h"

namespace Ashgrove::Common::TouchPoint {

// Has the light follow the first finger as long as this is there.
class Control : public engine::Component {
public:
    // Shows it for a moment, for taps that nobody makes.
    void PlayClick(int x, int y) { click_ = glm::vec2(x, y); }

protected:
    void created() override;
    void update() override;
    void disabled() override;

private:
    std::optional<glm::vec2> click_;
};

}  // namespace Ashgrove::Common::TouchPoint
