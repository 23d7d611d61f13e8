#pragma once

#include "engine/base/fields.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::Animation {

// Shows things a while after it starts, or hides them. At the lowest graphics quality nothing is shown unless it says
// so.
class SetActiveAfterWaitForSeconds : public engine::Component {
protected:
    void started() override;

private:
    engine::Routine SetActiveCall();

    std::vector<engine::Ref<engine::Node>> activeObject;
    float seconds = 0;
    bool invertActive = false;  // hides them
    bool activeInLowMode = false;
    FIELDS(activeObject, seconds, invertActive, activeInLowMode)
};

}  // namespace Ashgrove::Common::Animation
