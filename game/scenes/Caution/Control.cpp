/*
 * Puts up one page and moves on to Init when it is tapped. The back key does nothing here, as
 * back() is empty.
 */
#include "game/scenes/Caution/Control.h"

#include "engine/canvas/Button.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Caution/View.h"

namespace Ashgrove::Scenes::Caution {

void Control::open() {
    create<View>("Prefabs/Caution/caution_ui")->btn->onClick.add([this] {
        change(Attribute::NoReturnFade(Init::Argument()));
    });
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Caution
