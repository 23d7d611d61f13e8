#include "game/common/scene/Catalogue.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Map/Control.h"
#include "game/scenes/Map/Open/Argument.h"
#include "game/scenes/Map/Open/Control.h"
#include "game/scenes/Map/Panel/Argument.h"
#include "game/scenes/Map/Panel/Control.h"
#include "game/scenes/Map/QuestList/Argument.h"
#include "game/scenes/Map/QuestList/Control.h"
#include "game/scenes/Map/QuickList/Argument.h"
#include "game/scenes/Map/QuickList/Control.h"
#include "game/scenes/Map/Setting/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Map {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Open::Control, Open::Argument>();
    all.screen<Panel::Control, Panel::Argument>();
    all.screen<QuestList::Control, QuestList::Argument>();
    all.screen<QuickList::Control, QuickList::Argument>();
    all.screen<Setting::Control, Setting::Argument>();
    all.components<View, ItemView, ResourceView, Open::View, Panel::View, QuestList::View, QuickList::View,
                   Setting::View>();
}

}  // namespace Ashgrove::Scenes::Map
