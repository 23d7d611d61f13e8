#include "game/common/scene/Catalogue.h"
#include "game/scenes/ItemList/Control.h"
#include "game/scenes/ItemList/SelectDevil/Control.h"
#include "game/scenes/ItemList/SelectSummoner/Control.h"

namespace Ashgrove::Scenes::ItemList {

void list(Catalogue& all) {
    all.screen<Control>("ItemList");
    all.screen<SelectDevil::Control>("ItemList.SelectDevil");
    all.screen<SelectSummoner::Control>("ItemList.SelectSummoner");
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::ItemList
