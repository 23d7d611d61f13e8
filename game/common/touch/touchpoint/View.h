#pragma once

#include <glm/vec2.hpp>

#include "engine/base/fields.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::TouchPoint {

// A small light under the finger, over everything else. There is one for the whole screen.
class View : public engine::Component {
public:
    static inline bool Enabled = true;

    static engine::Ref<View> Create();
    static void Remove();

    // These do nothing without it. Points are pixels of the screen.
    static void Entry();
    static void Out();
    static void SetTouchPosition(glm::vec2 touchPos);

private:
    static inline engine::Ref<View> instance;

    engine::Ref<engine::Node> point;
    FIELDS(point)
};

}  // namespace Ashgrove::Common::TouchPoint
