#include "game/common/scene/Catalogue.h"
#include "game/scenes/Magatama/Enhance/Control.h"
#include "game/scenes/Magatama/Equip/Control.h"
#include "game/scenes/Magatama/List/Control.h"
#include "game/scenes/Magatama/Remove/Control.h"
#include "game/scenes/Magatama/SelectDevil/Control.h"
#include "game/scenes/Magatama/Sell/Control.h"
#include "game/scenes/Magatama/Set/Control.h"

namespace Ashgrove::Scenes::Magatama {

void list(Catalogue& all) {
    all.screen<Enhance::Control>("Magatama.Enhance");
    all.screen<Equip::Control>("Magatama.Equip");
    all.screen<List::Control>("Magatama.List");
    all.screen<Remove::Control>("Magatama.Remove");
    all.screen<SelectDevil::Control>("Magatama.SelectDevil");
    all.screen<Sell::Control>("Magatama.Sell");
    all.screen<Set::Control>("Magatama.Set");
    all.components<Enhance::View, Equip::View, List::View, Remove::View, Sell::View, Set::View>();
}

}  // namespace Ashgrove::Scenes::Magatama
