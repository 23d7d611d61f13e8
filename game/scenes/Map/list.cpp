/*
 * Enters the map's six screens in the catalogue, from the town itself to its settings, together
 * with the components that make up their views.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Map/Control.h"
#include "game/scenes/Map/Open/Control.h"
#include "game/scenes/Map/Panel/Control.h"
#include "game/scenes/Map/QuestList/Control.h"
#include "game/scenes/Map/QuickList/Control.h"
#include "game/scenes/Map/Setting/Control.h"

namespace Ashgrove::Scenes::Map {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Open::Control>();
    all.screen<Panel::Control>();
    all.screen<QuestList::Control>();
    all.screen<QuickList::Control>();
    all.screen<Setting::Control>();
    // ItemView and ResourceView have no screen of their own here; they are parts of the town's
    // view.
    all.components<View, ItemView, ResourceView, Open::View, Panel::View, QuestList::View, QuickList::View,
                   Setting::View>();
}

}  // namespace Ashgrove::Scenes::Map
