#pragma once

#include "engine/base/Color.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"

namespace engine {

class Animator;
class Graphic;

// Something on a canvas that answers to a finger and shows how it stands: base of buttons, toggles and the like.
class Widget : public Component, public PressHandler, public HoverHandler {
public:
    enum class State { Normal, Highlighted, Pressed, Disabled };

    // A graphic shows the state by its tint, and an animator gets the state's name as a trigger.
    struct Tints {
        Color normal = white;
        Color highlighted{0.95f, 0.95f, 0.95f, 1};  // under the mouse
        Color pressed{0.75f, 0.75f, 0.75f, 1};
        Color disabled{0.75f, 0.75f, 0.75f, 0.5f};
        float fade = 0.1f;  // seconds
    };
    Tints tints;
    Ref<Graphic> graphic;  // the one on the node, when none is set
    Ref<Animator> animator;
    FIELDS(graphic, animator)

    bool isInteractable() const { return interactable_; }
    void setInteractable(bool interactable);
    // Interactable, and the groups above it let it be used.
    bool isUsable() const;
    State state() const;
    // Looks pressed for a moment, usable or not: something else was tapped in its place.
    void showPress() { run(lookPressed()); }

    void pointerDown(PointerEvent& event) override;
    void pointerUp(PointerEvent& event) override;
    void pointerEnter(PointerEvent& event) override;
    void pointerExit(PointerEvent& event) override;

protected:
    void enabled() override;
    void disabled() override;
    void refresh();

private:
    void paint(bool fades);
    Routine lookPressed();

    bool interactable_ = true;
    bool pressed_ = false;
    bool hovered_ = false;
    State shown_ = State::Normal;
    bool dimsWords_ = false;  // those on it, too, as long as it can't be used
    RunningRoutine fading_;
};

}  // namespace engine
