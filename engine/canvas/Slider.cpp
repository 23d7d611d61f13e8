/*
 * A touch becomes a place on the track and that a share of the range; setValue() rounds and limits
 * the number before show() moves the anchors of handle and fill. enabled() limits the value too,
 * but raises no onChange.
 */
#include "engine/canvas/Slider.h"

#include "engine/canvas/Canvas.h"

namespace engine {

void Slider::setValue(float value) {
    if (wholeNumbers) value = std::nearbyint(value);
    value = std::max(std::min(value, maximum), minimum);
    // NaN passes through the limits above unchanged, so it is caught here.
    if (value == value_ || std::isnan(value)) return;
    value_ = value;
    show();
    onChange(value);
}

void Slider::enabled() {
    Widget::enabled();
    value_ = std::max(std::min(value_, maximum), minimum);
    show();
}

void Slider::show() {
    const float share = maximum > minimum ? (value_ - minimum) / (maximum - minimum) : 0;
    if (handle) {
        RectTransform& rect = *handle->rect();
        rect.setAnchors({share, rect.anchorMin().y}, {share, rect.anchorMax().y});
    }
    if (fill) fill->rect()->setAnchors(fill->rect()->anchorMin(), {share, fill->rect()->anchorMax().y});
}

void Slider::pointerDown(PointerEvent& event) {
    Widget::pointerDown(event);
    grip_ = 0;
    // Remembers where the finger holds the handle, so that the handle doesn't jump under it. A
    // touch beside the handle leaves 0 and brings the handle to the finger.
    if (handle && event.hit && (event.hit == handle || event.hit->isBelow(*handle)))
        grip_ = node().above<Canvas>()->toLocal(event.position, *handle).x;
    follow(event);
}

void Slider::drag(PointerEvent& event) { follow(event); }

void Slider::follow(const PointerEvent& event) {
    if (!isUsable()) return;
    const Node& track = handle ? *handle->parent() : node();
    const Rect rect = track.rect()->rect();
    const float x = node().above<Canvas>()->toLocal(event.position, track).x - grip_;
    if (rect.size().x > 0) setValue(minimum + (x - rect.min.x) / rect.size().x * (maximum - minimum));
}

}  // namespace engine
