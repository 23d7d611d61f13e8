#include "game/common/scene/Catalogue.h"
#include "game/scenes/ItemList/Control.h"
#include "game/scenes/ItemList/SelectDevil/Argument.h"
#include "game/scenes/ItemList/SelectDevil/Control.h"
#include "game/scenes/ItemList/SelectSummoner/Argument.h"
#include "game/scenes/ItemList/SelectSummoner/Control.h"
#include "game/scenes/ItemList/dialogs.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::ItemList {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<SelectDevil::Control, SelectDevil::Argument>();
    all.screen<SelectSummoner::Control, SelectSummoner::Argument>();
    all.components<View, ItemView, Game::Item::NumSelectDialog, Game::Item::ConfirmDialog>();
}

}  // namespace Ashgrove::Scenes::ItemList
