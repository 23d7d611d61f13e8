#pragma once

#include "engine/base/fields.h"
#include "engine/canvas/Text.h"

namespace Ashgrove::Common::UI {

// Gives the text of the toggle beside it another colour and place while that is on.
class ToggleTextEx : public engine::Component {
protected:
    void created() override;

private:
    engine::Ref<engine::Text> txt;
    engine::Color colorTxtOn;
    glm::vec2 posTxtOn{0};
    FIELDS(txt, colorTxtOn, posTxtOn)
};

}  // namespace Ashgrove::Common::UI
