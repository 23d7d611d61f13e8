#pragma once

#include "engine/base/Action.h"
#include "engine/canvas/Button.h"

namespace Ashgrove::Common::UI {

// The two arrows that turn a screen's pages. Of several on the screen, only the newest takes taps.
class ButtonShift : public engine::Component {
public:
    engine::Action<> onBack, onNext;

    void Enable() { use(true); }
    void Disable() { use(false); }

protected:
    void created() override;
    void enabled() override { Enable(); }
    void disabled() override { Disable(); }
    void destroyed() override;

private:
    void use(bool used);

    static inline std::vector<engine::Ref<ButtonShift>> instanceList;

    engine::Ref<engine::Button> btnBack, btnNext;
    FIELDS(btnBack, btnNext)
};

}  // namespace Ashgrove::Common::UI
