#pragma once

#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"
#include "game/common/sound/SE.h"

namespace Ashgrove::Common::UI {

// The sound of a tap. Every <button> has one: cue="DecideNormal" chooses which.
class ButtonSE : public engine::Component, public engine::ClickHandler {
public:
    bool enable = true;
    SE::Cue cue = SE::Cue::SelectNormal;
    FIELDS(enable, cue)

    void pointerClick(engine::PointerEvent&) override {
        if (enable) SE::Play(cue);
    }
};

}  // namespace Ashgrove::Common::UI
