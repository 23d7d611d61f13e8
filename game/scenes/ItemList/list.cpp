#include "game/common/scene/Catalogue.h"
#include "game/scenes/ItemList/Control.h"
#include "game/scenes/ItemList/SelectDevil/Control.h"
#include "game/scenes/ItemList/SelectSummoner/Control.h"
#include "game/scenes/ItemList/dialogs.h"

namespace Ashgrove::Scenes::ItemList {

void list(Catalogue& all) {
    all.screen<Control>("ItemList");
    all.screen<SelectDevil::Control>("ItemList.SelectDevil");
    all.screen<SelectSummoner::Control>("ItemList.SelectSummoner");
    all.components<View, ItemView, Game::Item::NumSelectDialog, Game::Item::ConfirmDialog>();
}

}  // namespace Ashgrove::Scenes::ItemList
