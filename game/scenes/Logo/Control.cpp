/*
 * Opens the logo page and moves on to the Caution scene through goOn(), which is reached by a
 * click on the page's button or by the two-second wait in begin().
 */
#include "game/scenes/Logo/Control.h"

#include "engine/canvas/Button.h"
#include "engine/world/waits.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Logo/View.h"

namespace Ashgrove::Scenes::Logo {

void Control::open() {
    create<View>("Prefabs/Logo/logo")->btn->onClick.add([this] { goOn(); });
}

Routine Control::begin() {
    co_await engine::realSeconds(2);
    goOn();
}

void Control::goOn() { change(Attribute::NoReturnFade(Caution::Argument())); }

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Logo
