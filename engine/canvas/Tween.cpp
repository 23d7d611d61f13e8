/*
 * Moves a node's place, scale or opacity over time. Each update adds to the time, and once the
 * delay is over the curve's value for the elapsed share goes to apply, which blends from start to
 * end. The begin functions restart the node's tween of their kind and take the present value as
 * the start, so a move that replaces another goes on from where that one stood.
 */
#include "engine/canvas/Tween.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/world/World.h"

namespace engine {

void Tween::play() {
    time_ = 0;
    setEnabled(true);
}

void Tween::update() {
    time_ += realTime ? frameTime().unscaledDelta : frameTime().delta;
    if (time_ < delay) return;
    // With delay 1 and duration 2, a time of 2 gives the share 0.5. A duration of 0 is over at
    // once and never divides.
    const bool over = time_ - delay >= duration;
    apply(curve.at(over ? 1 : (time_ - delay) / duration));
    if (!over) return;
    // Comes before the event, so that a handler can play the tween again.
    setEnabled(false);
    onFinished();
}

template <class T>
Ref<T> Tween::begin(Node& node, float duration, float delay) {
    const Ref<T> tween = node.getOrAdd<T>();
    tween->duration = duration;
    tween->delay = delay;
    tween->onFinished.clear();
    tween->play();
    return tween;
}

glm::vec3 PositionTween::place(const Node& node) {
    const float depth = node.localPosition().z;
    return node.rect() ? glm::vec3(node.rect()->anchoredPosition(), depth) : node.localPosition();
}

Ref<PositionTween> PositionTween::begin(Node& node, float duration, glm::vec3 to, float delay) {
    const auto tween = Tween::begin<PositionTween>(node, duration, delay);
    tween->from = place(node);
    tween->to = to;
    return tween;
}

void PositionTween::apply(float share) {
    const glm::vec3 place = from + (to - from) * share;
    if (RectTransform* rect = node().rect())
        rect->setAnchoredPosition(place);
    else
        node().setLocalPosition(place);
}

Ref<ScaleTween> ScaleTween::begin(Node& node, float duration, glm::vec3 to, float delay) {
    const auto tween = Tween::begin<ScaleTween>(node, duration, delay);
    tween->from = node.localScale();
    tween->to = to;
    return tween;
}

void ScaleTween::apply(float share) { node().setLocalScale(from + (to - from) * share); }

Ref<AlphaTween> AlphaTween::begin(Node& node, float duration, float to, float delay) {
    const auto tween = Tween::begin<AlphaTween>(node, duration, delay);
    tween->from = node.getOrAdd<CanvasGroup>()->alpha();
    tween->to = to;
    return tween;
}

void AlphaTween::apply(float share) { node().getOrAdd<CanvasGroup>()->setAlpha(from + (to - from) * share); }

}  // namespace engine
