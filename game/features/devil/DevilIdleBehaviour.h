#pragma once

#include <array>

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace Ashgrove::Common::Animation {

// Lets a devil stand for one to three rounds before its animator, beside this, may go over to another way of standing:
// then it sets "IdleSeparator" there.
class DevilIdleBehaviour : public engine::Component {
public:
    // Draws the rounds of the next five times; the same ones for the same seed, or others below 0.
    void InitLoopTimeArray(int seed);

protected:
    void enabled() override { InitLoopTimeArray(-1); }
    void update() override;

private:
    std::string state = "idle";
    FIELDS(state)

    std::array<int, 5> rounds_{};
    size_t next_ = 0;
    int present_ = 0;
    bool isIdle_ = false;
};

}  // namespace Ashgrove::Common::Animation
