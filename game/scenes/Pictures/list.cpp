/*
 * Registers the compendium and its summon pop-up in the catalogue, with the components that their
 * views are made of.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Pictures/Browse/Confirm/Control.h"
#include "game/scenes/Pictures/Control.h"

namespace Ashgrove::Scenes::Pictures {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Browse::Confirm::Control>();
    all.components<View, Browse::Confirm::View>();
}

}  // namespace Ashgrove::Scenes::Pictures
