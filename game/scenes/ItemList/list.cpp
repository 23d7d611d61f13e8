/*
 * Registers the item list's own screen, the two selection screens for devils and summoners, and
 * their components with the catalogue, the quantity and confirmation dialogs included.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/ItemList/Control.h"
#include "game/scenes/ItemList/SelectDevil/Control.h"
#include "game/scenes/ItemList/SelectSummoner/Control.h"
#include "game/scenes/ItemList/dialogs.h"

namespace Ashgrove::Scenes::ItemList {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<SelectDevil::Control>();
    all.screen<SelectSummoner::Control>();
    all.components<View, ItemView, Game::Item::NumSelectDialog, Game::Item::ConfirmDialog>();
}

}  // namespace Ashgrove::Scenes::ItemList
