/*
 * Adds a toggle for DramaSkip to the graphics settings and stores each change at once.
 */
#include "game/scenes/Map/Setting/Control.h"

#include "game/common/settings/preferences.h"

namespace Ashgrove::Scenes::Map::Setting {

void View::Setup() {
    Game::Setting::Graphic::View::Setup();
    // Set before the callback is added, so that showing the stored value does not write it again.
    tglDramaRead->setOn(Common::Static::DramaSkip.get());
    tglDramaRead->onChange.add([](bool isOn) { Common::Static::DramaSkip.set(isOn); });
}

Ref<Game::Setting::Graphic::View> Control::makeView() {
    const auto view = create<View>("Prefabs/Map/Setting/setting_ui");
    view->Setup();
    return view;
}

}  // namespace Ashgrove::Scenes::Map::Setting
