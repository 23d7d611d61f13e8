/*
 * Builds the graphics dialog and ties its three quality toggles to the levels High, Normal and
 * Low. Setup marks the level in force, and later choices go out through onChangeQuality.
 */
#include "game/features/setting/graphic/View.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Game::Setting::Graphic {

engine::Ref<View> View::Create() {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/GraphicSetting/setting_ui",
                                                          {.group = "setting", .layer = ZORNFW::uGUI::Layer::Overlay});
    view->Setup();
    return view;
}

void View::Setup() {
    using namespace Common::UI;
    Setup({.buttons = {Dialog::Button::Close()}, .size = Dialog::Size::None});
    const Level quality = Common::Context::GraphicsQuality();
    for (const auto& [toggle, level] :
         {std::pair(tglQualityHigh, Level::High), {tglQualityNormal, Level::Normal}, {tglQualityLow, Level::Low}}) {
        toggle->setOn(level == quality);
        // Added after setOn, so that showing the current level can't call onChangeQuality.
        toggle->onChange.add([this, level = level](bool on) {
            // A toggle that goes off is ignored; the one that goes on reports the new level.
            if (on) onChangeQuality(level);
        });
    }
}

}  // namespace Ashgrove::Game::Setting::Graphic
