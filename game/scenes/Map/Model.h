#pragma once

#include "game/http/map/messages.h"
#include "game/scenes/Map/Argument.h"

namespace Ashgrove::Scenes::Map {

using Area = std::shared_ptr<Http::Map::SCDungeon>;
using Areas = Http::Array<Http::Map::SCDungeon>;

// The first of each kind; none when there is none.
Area currentArea(const Areas& areas);
std::vector<Area> newlyOpenedAreas(const Areas& areas);  // the first of the map comes last

// What the map shows first.
struct Destination {
    enum Kind {
        Panel,
        Story,  // the map itself, with this area in the middle if there is one
        Quests
    };
    Kind kind = Panel;
    Area area = {};
    int questID = 0;  // that the quest list scrolls to
};
Destination destinationOf(const Argument& wish, const Http::Map::MapResponse& map);

}  // namespace Ashgrove::Scenes::Map
