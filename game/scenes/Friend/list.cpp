/*
 * Enters the friend scene's two screens and its four component types in the catalogue that it is
 * given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Friend/Control.h"
#include "game/scenes/Friend/Party/Control.h"

namespace Ashgrove::Scenes::Friend {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Party::Control>();
    all.components<View, ItemView, BtnView, SearchView>();
}

}  // namespace Ashgrove::Scenes::Friend
