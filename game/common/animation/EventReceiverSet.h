/*
 * Joins the numbered events of several receivers into one action, wired up when the component is
 * created.
 */
#pragma once

#include "engine/base/fields.h"
#include "engine/world/Node.h"
#include "game/common/animation/EventReceiver.h"

namespace Ashgrove::Common::Animation {

// Hands on the events of several animators.
class EventReceiverSet : public engine::Component {
public:
    engine::Action<int> OnEvent;

protected:
    void created() override {
        // No entry may be empty, and this component must outlive the receivers' events.
        for (const auto& receiver : mReceivers) receiver->onEvent = [this](int id) { OnEvent(id); };
    }

private:
    std::vector<engine::Ref<EventReceiver>> mReceivers;
    FIELDS(mReceivers)
};

}  // namespace Ashgrove::Common::Animation
