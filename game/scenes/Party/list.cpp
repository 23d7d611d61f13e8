/*
 * Registers the party screen and its duplicate dialog, with the components of both views, in the
 * catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Party/Control.h"
#include "game/scenes/Party/Duplicate/Control.h"

namespace Ashgrove::Scenes::Party {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Duplicate::Control>();
    all.components<View, Duplicate::View>();
}

}  // namespace Ashgrove::Scenes::Party
