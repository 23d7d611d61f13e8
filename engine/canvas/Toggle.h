#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/Widget.h"

namespace engine {

class ToggleGroup;

// A switch that stays on or off. Of those in one group at most one is on.
class Toggle : public Widget, public ClickHandler {
public:
    Ref<Node> mark;  // there only while it is on
    Event<bool> onChange;
    FIELDS_BEFORE(Widget, mark, group_)

    bool isOn() const { return on_; }
    // The one in the group that was on goes off first.
    void setOn(bool on);

    const Ref<ToggleGroup>& group() const { return group_; }
    void setGroup(const Ref<ToggleGroup>& group);

    void pointerClick(PointerEvent&) override;

protected:
    void enabled() override;

private:
    void showMark();

    bool on_ = false;
    Ref<ToggleGroup> group_;
};

// Keeps its toggles from being on together. It may lie anywhere.
class ToggleGroup : public Component {
public:
    bool allowsNone = false;  // a tap on the toggle that is on switches it off; code always can

    // The toggle that is on.
    const Ref<Toggle>& on() const { return on_; }

private:
    friend class Toggle;
    Ref<Toggle> on_;
};

}  // namespace engine
