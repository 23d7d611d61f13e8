#pragma once

#include "engine/world/World.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle::UI {

// Shows several things in the room of one: each for two seconds, however fast the battle runs.
class FlipImage : public engine::Component {
protected:
    virtual void setNext() = 0;
    void restart() { time_ = 0; }

    void update() override {
        if ((time_ += engine::frameTime().unscaledDelta) <= changeTime) return;
        time_ -= changeTime;
        setNext();
    }

private:
    static constexpr float changeTime = 2;
    float time_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle::UI
