/*
 * Enters the magatama screens and their views in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/magatama/Confirm.h"
#include "game/scenes/Magatama/Enhance/Control.h"
#include "game/scenes/Magatama/Equip/Control.h"
#include "game/scenes/Magatama/List/Control.h"
#include "game/scenes/Magatama/Remove/Control.h"
#include "game/scenes/Magatama/SelectDevil/Control.h"
#include "game/scenes/Magatama/Sell/Control.h"
#include "game/scenes/Magatama/Set/Control.h"

namespace Ashgrove::Scenes::Magatama {

void list(Catalogue& all) {
    using Game::Magatama::Errand;
    // Enhance, Remove, Sell and Set are each tied to an errand, which is how an offer of that
    // errand finds its screen. Equip, List and SelectDevil are entered without one.
    all.screen<Enhance::Control>(Errand::enhance);
    all.screen<Equip::Control>();
    all.screen<List::Control>();
    all.screen<Remove::Control>(Errand::remove);
    all.screen<SelectDevil::Control>();
    all.screen<Sell::Control>(Errand::sell);
    all.screen<Set::Control>(Errand::set);
    // SelectDevil is absent because it declares no view of its own.
    all.components<Enhance::View, Equip::View, List::View, Remove::View, Sell::View, Set::View>();
}

}  // namespace Ashgrove::Scenes::Magatama
