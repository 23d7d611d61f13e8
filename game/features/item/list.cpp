/*
 * Enters the number and confirmation dialogs in the component catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/item/dialogs.h"

namespace Ashgrove::Game::Item {

void list(Catalogue& all) { all.components<NumSelectDialog, ConfirmDialog>(); }

}  // namespace Ashgrove::Game::Item
