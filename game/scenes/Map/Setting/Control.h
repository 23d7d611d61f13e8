#pragma once

#include "game/common/ui/parts.h"
#include "game/features/setting/graphic/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Map::Setting {

// The quality of the graphics, and whether stories that the player knows are passed over.
class View : public Game::Setting::Graphic::View {
public:
    void Setup() override;

private:
    Ref<engine::Toggle> tglDramaRead;
    FIELDS_BEFORE(Game::Setting::Graphic::View, tglDramaRead)
};

class Control : public Common::Scene::With<Argument, Game::Setting::Graphic::Screen> {
protected:
    Ref<Game::Setting::Graphic::View> makeView() override;
};

}  // namespace Ashgrove::Scenes::Map::Setting
