#pragma once

#include <glm/vec2.hpp>

#include "engine/world/ComponentTable.h"

namespace engine {
class Animator;
}
namespace Ashgrove::Common::Animation {
class EventReceiver;
}

namespace Ashgrove::Common::UI {

// The ring that fills up around the finger while a long press is under way. There is one for the whole screen.
class LongPressView : public engine::Component {
public:
    static engine::Ref<LongPressView> Create();

    // These do nothing before it is there. Points are pixels of the screen.
    static bool IsView() { return instance && instance->isView; }
    static void OnTouch();
    static void OnRelease();
    static void SetTouchPosition(glm::vec2 touchPos);

protected:
    void created() override;

private:
    static inline engine::Ref<LongPressView> instance;

    engine::Ref<engine::Node> rtrs;
    engine::Ref<engine::Animator> anim;
    engine::Ref<Animation::EventReceiver> eventReceiver;
    FIELDS(rtrs, anim, eventReceiver)
    static constexpr engine::Awaited awaited[] = {{"anim", "touch", engine::anyEvent}, {"anim", "out"}};

    bool isView = false;
};

}  // namespace Ashgrove::Common::UI
