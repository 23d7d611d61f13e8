#include "game/common/scene/Catalogue.h"
#include "game/scenes/DungeonSelect/Argument.h"
#include "game/scenes/DungeonSelect/Control.h"
#include "game/scenes/DungeonSelect/Info/Argument.h"
#include "game/scenes/DungeonSelect/Info/Control.h"

namespace Ashgrove::Scenes::DungeonSelect {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Info::Control, Info::Argument>();
    all.components<View, Info::View, Info::MagaSeriesView>();
}

}  // namespace Ashgrove::Scenes::DungeonSelect
