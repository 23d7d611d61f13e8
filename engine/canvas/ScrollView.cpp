/*
 * Moves the content by its anchored position: a drag sets it from where finger and content
 * started, the wheel adds steps, and roll() carries it on in frames without a drag. These ways
 * share overshoot(), which says what would bring a planned place back to the end it passes.
 * lateUpdate() measures the speed during a drag, which roll() uses afterwards, and raises onChange
 * when the place, the bounds or the view differ from the last time.
 */
#include "engine/canvas/ScrollView.h"

#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"

namespace engine {
namespace {

constexpr float nothing = 0.01f;  // that a sum of places may be off

// How far the content follows a finger that pulls it this far beyond its end: less and less, and never a whole view.
float resist(float pull, float view) {
    // With a view of 200, a pull of 100 gives (1 - 1 / 1.275) * 200, about 43, and a pull of 1000
    // about 147.
    return view <= 0 ? 0 : std::copysign((1 - 1 / (std::abs(pull) * 0.55f / view + 1)) * view, pull);
}

glm::vec2 fingerOn(const Node& node, glm::vec2 screen) { return node.above<Canvas>()->toLocal(screen, node); }

}  // namespace

Rect ScrollView::view() const { return window().rect()->rect(); }

// In the viewport's space; at least as large as the view, so that a short content stays at the side of its pivot.
Rect ScrollView::contentBounds() const {
    const glm::vec2 place = content->localPosition(), scale = content->localScale();
    const Rect rect = content->rect()->rect();
    Rect bounds{place + rect.min * scale, place + rect.max * scale};
    // A content 100 high in a view of 300, with its pivot at the top, gets all 200 spare units
    // below it, so overshoot() lets it rest at the top.
    const glm::vec2 spare = glm::max(view().size() - bounds.size(), glm::vec2(0));
    const glm::vec2 pivot = content->rect()->pivot();
    bounds.min -= spare * pivot;
    bounds.max += spare * (1.0f - pivot);
    return bounds;
}

// What brings the content back into the view after a movement.
glm::vec2 ScrollView::overshoot(glm::vec2 movement) const {
    glm::vec2 back{0};
    if (this->movement == Movement::Free) return back;
    const Rect view = this->view(), bounds = contentBounds();
    for (int axis = 0; axis < 2; ++axis) {
        if (!(axis ? vertical : horizontal)) continue;
        // Below zero there is a gap at the low side; above zero, the next line's value is a gap at
        // the high side. There are never both, as the bounds are no smaller than the view. Bounds
        // from 10 to 210 in a view from 0 to 100 give -10.
        const float low = view.min[axis] - (bounds.min[axis] + movement[axis]);
        const float high = view.max[axis] - (bounds.max[axis] + movement[axis]);
        const float way = low < 0 ? low : std::max(high, 0.0f);
        if (std::abs(way) > nothing) back[axis] = way;
    }
    return back;
}

void ScrollView::move(glm::vec2 position) {
    const glm::vec2 old = content->rect()->anchoredPosition();
    if (!horizontal) position.x = old.x;
    if (!vertical) position.y = old.y;
    if (position != old) content->rect()->setAnchoredPosition(position);
}

// Fingers and the wheel

// A touch that stops a rolling list presses nothing on it.
void ScrollView::dragReady(PointerEvent& event) {
    // The speed has to be read before stop() clears it.
    if (glm::length(velocity_) > 100) event.clicks = false;
    stop();
}

void ScrollView::dragBegin(PointerEvent& event) {
    if (!content) return;
    dragged_ = true;
    fingerStart_ = fingerOn(window(), event.position);
    contentStart_ = content->rect()->anchoredPosition();
}

void ScrollView::drag(PointerEvent& event) {
    if (!dragged_ || !content) return;
    // Counted from the start of the drag and not from the last event, so that the resistance taken
    // off below doesn't add up.
    glm::vec2 position = contentStart_ + fingerOn(window(), event.position) - fingerStart_;
    const glm::vec2 back = overshoot(position - content->rect()->anchoredPosition());
    position += back;
    if (movement == Movement::Elastic) {
        const glm::vec2 size = view().size();
        position -= glm::vec2(resist(back.x, size.x), resist(back.y, size.y));
    }
    move(position);
}

void ScrollView::wheel(PointerEvent& event) {
    if (!content) return;
    glm::vec2 lines{event.lines.x, -event.lines.y};
    if (!vertical && lines.x == 0) lines.x = lines.y;
    const glm::vec2 step = lines * wheelStep * glm::vec2(horizontal ? -1 : 0, vertical ? 1 : 0);
    // Otherwise roll() would carry on an earlier flick on top of this step.
    stop();
    move(content->rect()->anchoredPosition() + step + overshoot(step));
}

// The way on its own

void ScrollView::disabled() {
    dragged_ = false;
    stop();
}

void ScrollView::lateUpdate() {
    if (!content) return;
    const float seconds = frameTime().unscaledDelta;
    if (!dragged_) roll(seconds);

    const glm::vec2 position = content->rect()->anchoredPosition();
    // A running mean: at 60 frames a second the old speed keeps a share of about 0.72, so a finger
    // that rests before it lets go loses the speed of its flick.
    if (dragged_ && inertia && seconds > 0)
        velocity_ = glm::mix((position - lastPosition_) / seconds, velocity_, std::exp(-seconds * 20));

    const Rect bounds = contentBounds(), view = this->view();
    if (position == lastPosition_ && bounds == lastBounds_ && view == lastView_) return;
    lastPosition_ = position;
    lastBounds_ = bounds;
    lastView_ = view;
    onChange(normalizedPosition());
}

void ScrollView::roll(float seconds) {
    const glm::vec2 back = overshoot({0, 0});
    if (back == glm::vec2(0) && velocity_ == glm::vec2(0)) return;
    glm::vec2 step{0};
    for (int axis = 0; axis < 2; ++axis) {
        float& speed = velocity_[axis];
        if (movement == Movement::Elastic && back[axis] != 0) {
            // A spring that comes to rest without swinging.
            const float stiffness = 2 / elasticity, fade = std::exp(-stiffness * seconds);
            // From rest 50 beyond an end, with elasticity 0.1 and a frame of 1/60 second, pull is
            // 1000, about 47.8 are left, and the step is about 2.2 towards the end.
            const float pull = speed - stiffness * back[axis];
            const float left = (-back[axis] + pull * seconds) * fade;
            speed = (speed - stiffness * pull * seconds) * fade;
            step[axis] = left + back[axis];
            // Both must be small, since a fast content may just be passing the end.
            if (std::abs(left) < 0.1f && std::abs(speed) < 10) {
                step[axis] = back[axis];
                speed = 0;
            }
        } else if (inertia) {
            speed *= std::pow(deceleration, seconds);
            if (std::abs(speed) < 1) speed = 0;
            step[axis] = speed * seconds;
        } else {
            speed = 0;
        }
    }
    if (movement == Movement::Clamped) {
        // This also counts a gap that was there before the step, such as after the content shrank,
        // so a clamped content closes it at once.
        const glm::vec2 end = overshoot(step);
        step += end;
        if (end.x != 0) velocity_.x = 0;
        if (end.y != 0) velocity_.y = 0;
    }
    move(content->rect()->anchoredPosition() + step);
}

// Normalised position

glm::vec2 ScrollView::normalizedPosition() const {
    if (!content) return {0, 0};
    const Rect view = this->view(), bounds = contentBounds();
    const glm::vec2 hidden = bounds.size() - view.size(), passed = view.min - bounds.min;
    const auto share = [&](int axis) {
        return hidden[axis] > nothing ? passed[axis] / hidden[axis] : passed[axis] > nothing ? 1.0f : 0.0f;
    };
    return {share(0), share(1)};
}

void ScrollView::setNormalizedPosition(glm::vec2 position) {
    setHorizontalPosition(position.x);
    setVerticalPosition(position.y);
}

void ScrollView::setNormalizedPosition(int axis, float position) {
    if (!content || !std::isfinite(position)) return;
    Canvas::layOut();
    const Rect view = this->view(), bounds = contentBounds();
    const float hidden = bounds.size()[axis] - view.size()[axis];
    glm::vec2 place = content->rect()->anchoredPosition();
    // Brings bounds.min to view.min - position * hidden: for a view from 0 to 100 and bounds from
    // 0 to 400, position 1 moves the content by -300. It doesn't go through move(), so an axis
    // that fingers can't move can still be set.
    place[axis] += view.min[axis] - position * hidden - bounds.min[axis];
    content->rect()->setAnchoredPosition(place);
    velocity_[axis] = 0;
}

}  // namespace engine
