#pragma once

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
class Animator;
}

namespace Ashgrove::Common::UI {

// One banner of a toast: it enters, makes room for newer ones by rising, and is over after a while.
class ToastItem : public engine::Component {
public:
    float nextY_ = 0;  // the height that it rises to

    void start(float initialY, float moveSpeed);
    bool isEnd() const { return state_ == State_End; }

protected:
    void update() override;

    float animTime_ = 2.5f;  // seconds on the screen
    engine::Ref<engine::Animator> animator_;
    FIELDS(animTime_, animator_)

private:
    enum State { State_None, State_Out, State_End };

    float time_ = 0;
    float moveSpeed_ = 0;  // units a second
    State state_ = State_None;
};

}  // namespace Ashgrove::Common::UI
