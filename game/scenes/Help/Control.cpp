/*
 * Opens the help page named by the argument, and registers the screen with its view.
 */
#include "game/scenes/Help/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/scenes/Help/View.h"

namespace Ashgrove::Scenes::Help {

void Control::open() { showPage(View::Create(argument()->url)); }

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Help
