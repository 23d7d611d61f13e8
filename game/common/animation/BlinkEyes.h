#pragma once

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace Ashgrove::Common::Animation {

// Sends its node's animator the trigger "Blink" every now and then. Some blinks follow each other quickly.
class BlinkEyes : public engine::Component {
protected:
    void started() override { wait(); }
    void update() override;

private:
    void wait();

    float shortDuration = 0, longDuration = 0;  // seconds: at most between quick blinks, and at least between others
    FIELDS(shortDuration, longDuration)
    float nextBlink_ = 0;
};

}  // namespace Ashgrove::Common::Animation
