/*
 * Keeps the arrow pairs in order of creation, so that the last in the list is the newest. A new
 * pair takes the taps from the one before it.
 */
#include "game/common/ui/ButtonShift.h"

#include "engine/canvas/Graphic.h"

namespace Ashgrove::Common::UI {

void ButtonShift::created() {
    btnBack->onClick.add([this] { onBack(); });
    btnNext->onClick.add([this] { onNext(); });
    if (!instanceList.empty()) instanceList.back()->Disable();
    instanceList.emplace_back(this);
}

void ButtonShift::destroyed() {
    std::erase(instanceList, engine::Ref<ButtonShift>(this));
    // Hands the taps back to the newest pair left. If an older one went, the last in the list is
    // still the same.
    if (!instanceList.empty()) instanceList.back()->Enable();
}

// Taps fall through arrows that aren't used.
void ButtonShift::use(bool used) {
    for (const auto& button : {btnBack, btnNext})
        if (button) button->node().get<engine::Graphic>()->raycastTarget = used;
}

}  // namespace Ashgrove::Common::UI
