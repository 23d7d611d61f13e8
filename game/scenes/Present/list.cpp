/*
 * Enters the present box's screen in the catalogue, with its view, rows and prize dialog.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Present/Control.h"
#include "game/scenes/Present/PrizeDialog.h"

namespace Ashgrove::Scenes::Present {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView, PrizeDialog>();
}

}  // namespace Ashgrove::Scenes::Present
