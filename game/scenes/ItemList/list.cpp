#include "game/common/scene/Catalogue.h"
#include "game/scenes/ItemList/Control.h"

namespace Ashgrove::Scenes::ItemList {

void list(Catalogue& all) {
    all.screen<Control>("ItemList");
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::ItemList
