/*
 * Keeps a toggle and its group in step. A change is recorded in the toggle and the group before
 * the other toggle is switched off, so the other finds the group taken and leaves its record
 * alone.
 */
#include "engine/canvas/Toggle.h"

namespace engine {

void Toggle::setGroup(const Ref<ToggleGroup>& group) {
    // Without this, joining the same group again would find this toggle there and switch it off.
    if (group_ && group_->on_.get() == this) group_->on_ = {};
    group_ = group;
    if (!on_ || !group_) return;
    if (const Ref<Toggle> other = std::exchange(group_->on_, this); other) other->setOn(false);
}

void Toggle::setOn(bool on) {
    if (on == on_) return;
    on_ = on;
    if (group_ && on) {
        if (const Ref<Toggle> other = std::exchange(group_->on_, this); other) other->setOn(false);
    } else if (group_ && group_->on_.get() == this) {
        group_->on_ = {};
    }
    showMark();
    onChange(on);
}

void Toggle::pointerClick(PointerEvent&) {
    if (!isUsable() || (on_ && group_ && !group_->allowsNone)) return;
    setOn(!on_);
}

void Toggle::enabled() {
    Widget::enabled();
    setGroup(Ref(group_));  // a template sets it before anything else is there
    showMark();
}

void Toggle::showMark() {
    if (mark) mark->setActive(on_);
}

}  // namespace engine
