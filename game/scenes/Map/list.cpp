#include "game/common/scene/Catalogue.h"
#include "game/scenes/Map/Control.h"
#include "game/scenes/Map/Open/Control.h"
#include "game/scenes/Map/Panel/Control.h"
#include "game/scenes/Map/QuestList/Control.h"
#include "game/scenes/Map/QuickList/Control.h"
#include "game/scenes/Map/Setting/Control.h"

namespace Ashgrove::Scenes::Map {

void list(Catalogue& all) {
    all.screen<Control>("Map");
    all.screen<Open::Control>("Map.Open");
    all.screen<Panel::Control>("Map.Panel");
    all.screen<QuestList::Control>("Map.QuestList");
    all.screen<QuickList::Control>("Map.QuickList");
    all.screen<Setting::Control>("Map.Setting");
    all.components<View, ItemView, ResourceView, Open::View, Panel::View, QuestList::View, QuickList::View,
                   Setting::View>();
}

}  // namespace Ashgrove::Scenes::Map
