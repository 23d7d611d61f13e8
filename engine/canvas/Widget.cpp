/*
 * Shows by tint and animator trigger whether a widget is normal, highlighted, pressed or disabled.
 * The pointer methods set flags and call refresh, which works out the state and paints only if it
 * differs from the one last shown. The colour lies in a Tint effect beside the graphic, whose own
 * colour stays as it is.
 */
#include "engine/canvas/Widget.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/MeshEffect.h"
#include "engine/canvas/Text.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"

namespace engine {
namespace {

// Colours a graphic over, whatever its own colour is or becomes.
class Tint : public MeshEffect {
public:
    Color color = white;
    void set(Color to) {
        color = to;
        markMesh();
    }
    void modify(std::vector<CanvasVertex>& mesh) override {
        if (color == white) return;
        for (CanvasVertex& vertex : mesh) vertex.color = (Color::fromBytes(vertex.color) * color).bytes();
    }
};

// Starts from the colour reached so far, so a fade that replaces another doesn't jump. The tint
// may go during a wait and is checked after each one. The last step sets the exact target, also
// for a duration of 0.
Routine fade(Ref<Tint> tint, Color to, float duration) {
    const Color from = tint->color;
    for (float time = 0; time < duration && tint; time += frameTime().unscaledDelta) {
        tint->set(from + (to - from) * (time / duration));
        co_await nextFrame;
    }
    if (tint) tint->set(to);
}

Ref<Tint> tintOf(Node& node, Color color) {
    const Ref<Tint> tint = node.get<Tint>();
    // White changes nothing, so no effect is added for it and the result may be null.
    return tint || color == white ? tint : node.add<Tint>();
}

// In the order of Widget::State, which is the index.
constexpr std::string_view triggers[] = {"Normal", "Highlighted", "Pressed", "Disabled"};

}  // namespace

bool Widget::isUsable() const { return interactable_ && isLive() && CanvasGroup::isInteractable(node()); }

void Widget::setInteractable(bool interactable) {
    interactable_ = interactable;
    refresh();
}

Widget::State Widget::state() const {
    if (!interactable_) return State::Disabled;
    if (pressed_) return State::Pressed;
    return hovered_ ? State::Highlighted : State::Normal;
}

void Widget::pointerDown(PointerEvent&) {
    pressed_ = isUsable();
    refresh();
}

void Widget::pointerUp(PointerEvent&) {
    pressed_ = false;
    refresh();
}

void Widget::pointerEnter(PointerEvent&) {
    hovered_ = true;
    refresh();
}

void Widget::pointerExit(PointerEvent&) {
    hovered_ = false;
    refresh();
}

Routine Widget::lookPressed() {
    // Leaves pressed_ alone, so the refresh after the wait finds the true state and fades back to
    // it, unless a finger really is down by then.
    shown_ = State::Pressed;
    paint(false);
    co_await realSeconds(0.12f);
    refresh();
}

void Widget::enabled() {
    shown_ = state();
    if (shown_ != State::Normal && animator) animator->trigger(triggers[int(shown_)]);
    paint(false);
}

void Widget::disabled() {
    // Forgets the pointer, or the widget could come back pressed or highlighted.
    pressed_ = hovered_ = false;
    shown_ = state();
    paint(false);
}

void Widget::refresh() {
    const State state = this->state();
    if (!isLive() || state == shown_) return;
    shown_ = state;
    if (animator) {
        for (const std::string_view trigger : triggers) animator->resetTrigger(trigger);
        animator->trigger(triggers[int(state)]);
    }
    paint(true);
}

void Widget::paint(bool fades) {
    if (!graphic) graphic = node().get<Graphic>();
    if (!graphic) return;
    const Color color = std::array{tints.normal, tints.highlighted, tints.pressed, tints.disabled}[size_t(shown_)];
    // The texts are walked through only when the widget becomes disabled or stops being so.
    if (const bool dims = shown_ == State::Disabled; dims != dimsWords_) {
        dimsWords_ = dims;
        for (const auto& text : node().below<Text>(true))
            if (const auto tint = tintOf(text->node(), dims ? color : white)) tint->set(dims ? color : white);
    }
    const Ref<Tint> tint = tintOf(graphic->node(), color);
    if (!tint) return;
    // Two fades on one tint would overwrite each other.
    fading_.stop();
    if (fades)
        fading_ = run(fade(tint, color, tints.fade));
    else
        tint->set(color);
}

}  // namespace engine
