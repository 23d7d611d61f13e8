#pragma once

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace Ashgrove::Common::UI {

class GraphicCast;

// Turns in the middle of the screen while the player has to wait for the servers or for files.
class Indicator : public engine::Component {
public:
    // Calls are counted. The one that brings it on says whether the screen still takes touches.
    static void Start(bool block);
    static void Stop();
    static bool IsEnable() { return bool(instance); }

private:
    static inline engine::Ref<Indicator> instance;

    engine::Ref<GraphicCast> evtTrigger;
    FIELDS(evtTrigger)

    int counter_ = 0;
};

}  // namespace Ashgrove::Common::UI
