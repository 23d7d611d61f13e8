/*
 * Registers the society's four screens and the components of their views in the catalogue it is
 * given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Society/Control.h"
#include "game/scenes/Society/Exchange/Control.h"
#include "game/scenes/Society/Mission/Control.h"
#include "game/scenes/Society/Rankup/Control.h"

namespace Ashgrove::Scenes::Society {

void list(Catalogue& all) {
    // Control and View without a prefix are the headquarters' own; the nested namespaces tell
    // apart the other screens' classes of the same names.
    all.screen<Control>();
    all.screen<Exchange::Control>();
    all.screen<Mission::Control>();
    all.screen<Rankup::Control>();
    all.components<View>();
    all.components<Exchange::View, Exchange::LineView, Exchange::ItemView, Exchange::ConfirmView>();
    all.components<Mission::View, Mission::ItemView>();
    all.components<Rankup::View, Rankup::ItemView, Rankup::GaugeView>();
}

}  // namespace Ashgrove::Scenes::Society
