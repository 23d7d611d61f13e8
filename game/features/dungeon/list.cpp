/*
 * Passes the dungeon's moon, schedule and stage list components, with their rows, to the Catalogue
 * in one call.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/dungeon/MoonView.h"
#include "game/features/dungeon/ScheduleView.h"
#include "game/features/dungeon/StageList.h"

namespace Ashgrove::Game::Dungeon {

void list(Catalogue& all) {
    all.components<MoonView, ScheduleView, ScheduleItemView, StageList, StageItemView, FloorItemView>();
}

}  // namespace Ashgrove::Game::Dungeon
