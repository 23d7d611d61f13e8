/*
 * Enters the dialog screen in the catalogue, without any components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Dialog/Control.h"

namespace Ashgrove::Scenes::Dialog {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Dialog
