#include "game/common/scene/Catalogue.h"
#include "game/features/magatama/Confirm.h"
#include "game/scenes/Magatama/Enhance/Control.h"
#include "game/scenes/Magatama/Equip/Argument.h"
#include "game/scenes/Magatama/Equip/Control.h"
#include "game/scenes/Magatama/List/Control.h"
#include "game/scenes/Magatama/Remove/Control.h"
#include "game/scenes/Magatama/SelectDevil/Control.h"
#include "game/scenes/Magatama/Sell/Control.h"
#include "game/scenes/Magatama/Set/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Magatama {

void list(Catalogue& all) {
    using Game::Magatama::Errand;
    all.screen<Enhance::Control, Errand>(Errand::enhance);
    all.screen<Equip::Control, Equip::Argument>();
    all.screen<List::Control, List::Argument>();
    all.screen<Remove::Control, Errand>(Errand::remove);
    all.screen<SelectDevil::Control, SelectDevil::Argument>();
    all.screen<Sell::Control, Errand>(Errand::sell);
    all.screen<Set::Control, Errand>(Errand::set);
    all.components<Enhance::View, Equip::View, List::View, Remove::View, Sell::View, Set::View>();
}

}  // namespace Ashgrove::Scenes::Magatama
