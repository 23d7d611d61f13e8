/*
 * Enters the level offer's screen, its dialog and the dialog's items in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/GrowupOffer/Control.h"
#include "game/scenes/GrowupOffer/View.h"

namespace Ashgrove::Scenes::GrowupOffer {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::GrowupOffer
