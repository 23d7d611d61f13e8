#pragma once

#include "engine/canvas/Toggle.h"
#include "game/common/settings/graphics.h"
#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Game::Setting::Graphic {

// Asks how much the screens shall show, outside the settings. Screens that ask for more derive from it.
class View : public Common::UI::Dialog::View {
public:
    using Level = Common::Context::GraphicsQualityLevel;

    static engine::Ref<View> Create();

    engine::Action<Level> onChangeQuality;

    virtual void Setup();

protected:
    engine::Ref<engine::Toggle> tglQualityHigh, tglQualityNormal, tglQualityLow;
    FIELDS_BEFORE(Common::UI::Dialog::View, tglQualityHigh, tglQualityNormal, tglQualityLow)

private:
    using Common::UI::Dialog::View::Setup;
};

}  // namespace Ashgrove::Game::Setting::Graphic
