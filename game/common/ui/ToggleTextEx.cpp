/*
 * Remembers the text's colour and position at creation as its look for off, so the template must
 * show the text in that state.
 */
#include "game/common/ui/ToggleTextEx.h"

#include "engine/canvas/Toggle.h"

namespace Ashgrove::Common::UI {

void ToggleTextEx::created() {
    const glm::vec2 posTxtOff = txt->node().localPosition();
    node().get<engine::Toggle>()->onChange.add([this, colorTxtOff = txt->color(), posTxtOff](bool on) {
        txt->setColor(on ? colorTxtOn : colorTxtOff);
        txt->node().setLocalPosition(glm::vec3(on ? posTxtOn : posTxtOff, 0));
    });
}

}  // namespace Ashgrove::Common::UI
