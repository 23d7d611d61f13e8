#pragma once

#include "engine/base/Event.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"
#include "engine/world/RectTransform.h"

namespace engine {

// A window onto something larger, which fingers and the wheel move.
class ScrollView : public Component, public DragHandler, public WheelHandler {
public:
    enum class Movement {
        Free,     // without an end
        Elastic,  // beyond the ends with growing resistance, and back
        Clamped
    };

    Ref<Node> content;   // a child of the viewport
    Ref<Node> viewport;  // the node itself when none is set
    bool horizontal = false;
    bool vertical = true;
    Movement movement = Movement::Elastic;
    bool inertia = true;          // rolls on after a flick
    float deceleration = 0.135f;  // the share of its speed that it still has a second later
    float elasticity = 0.1f;      // seconds that the way back from beyond an end takes, about
    float wheelStep = 60;
    FIELDS(content, viewport, horizontal, vertical, movement, inertia, deceleration, elasticity, wheelStep)

    // The content's place changed, and with it the normalised position.
    Event<glm::vec2> onChange;

    // 0 shows the content's left and lower end, 1 the right and upper one.
    glm::vec2 normalizedPosition() const;
    void setNormalizedPosition(glm::vec2 position);
    void setHorizontalPosition(float position) { setNormalizedPosition(0, position); }
    void setVerticalPosition(float position) { setNormalizedPosition(1, position); }

    bool isDragged() const { return dragged_; }
    glm::vec2 velocity() const { return velocity_; }  // units a second
    void stop() { velocity_ = {}; }

    void dragReady(PointerEvent& event) override;
    void dragBegin(PointerEvent& event) override;
    void drag(PointerEvent& event) override;
    void dragEnd(PointerEvent&) override { dragged_ = false; }
    void wheel(PointerEvent& event) override;

    // The rectangle that is looked through, in its own space.
    Rect view() const;

protected:
    void disabled() override;
    void lateUpdate() override;

private:
    const Node& window() const { return viewport ? *viewport : node(); }
    Rect contentBounds() const;
    glm::vec2 overshoot(glm::vec2 movement) const;
    void setNormalizedPosition(int axis, float position);
    void move(glm::vec2 position);
    void roll(float seconds);

    glm::vec2 velocity_{0};
    glm::vec2 fingerStart_{0}, contentStart_{0};
    glm::vec2 lastPosition_{0};
    Rect lastBounds_, lastView_;
    bool dragged_ = false;
};

constexpr std::string_view valueNames(ScrollView::Movement) { return "free, elastic, clamped"; }

}  // namespace engine
