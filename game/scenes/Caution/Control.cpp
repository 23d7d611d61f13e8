#include "game/scenes/Caution/Control.h"

#include "game/scenes/Caution/View.h"

namespace Ashgrove::Scenes::Caution {

void Control::open() {
    create<View>("Prefabs/Caution/caution_ui")->btn->onClick.add([this] {
        change("Init", Sys::Scene::Attribute::NoReturnFade());
    });
}

}  // namespace Ashgrove::Scenes::Caution
