/*
 * Enters the offer's screen in the catalogue, without components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Offer/Control.h"

namespace Ashgrove::Scenes::Offer {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Offer
