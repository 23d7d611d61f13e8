/*
 * Runs one banner from start() until its time is up, in unscaled time, while ToastList sets nextY_
 * and polls isEnd().
 */
#include "game/common/ui/ToastItem.h"

#include "engine/animation/Animator.h"
#include "engine/world/World.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Common::UI {

void ToastItem::start(float initialY, float moveSpeed) {
    node().setActive(true);
    animator_->trigger("entry");
    moveSpeed_ = moveSpeed;
    time_ = 0;
    state_ = State_Out;
    nextY_ = initialY;
    Utility::ObjectUtil::setLocalPositionY(node(), initialY);
}

void ToastItem::update() {
    if (state_ != State_Out) return;
    const float seconds = engine::frameTime().unscaledDelta, y = node().localPosition().y;
    time_ += seconds;
    // The step is cut off at nextY_: at 140 units a second, 0.1 seconds would take a banner from
    // 20 to 34, but with nextY_ at 28 it stops there.
    if (time_ >= animTime_)
        state_ = State_End;
    else if (nextY_ > y)
        Utility::ObjectUtil::setLocalPositionY(node(), std::min(y + seconds * moveSpeed_, nextY_));
}

}  // namespace Ashgrove::Common::UI
