#include "game/common/scene/Catalogue.h"
#include "game/scenes/Dungeon/Argument.h"
#include "game/scenes/Dungeon/Control.h"
#include "game/scenes/Dungeon/Floor/Argument.h"
#include "game/scenes/Dungeon/Floor/Control.h"
#include "game/scenes/Dungeon/UI/HealDialog/Argument.h"
#include "game/scenes/Dungeon/UI/HealDialog/Control.h"

namespace Ashgrove::Scenes::Dungeon {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Floor::Control, Floor::Argument>();
    all.screen<UI::HealDialog::Control, UI::HealDialog::Argument>();
    all.components<Floor::View, UI::HealDialog::View>();
}

}  // namespace Ashgrove::Scenes::Dungeon
