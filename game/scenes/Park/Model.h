#pragma once

#include "game/http/park/messages.h"

// What the park's screens read from its areas.
namespace Ashgrove::Scenes::Park {

using Http::Park::SCParkArea;
using Http::Quest::SCQuestPark;
using Areas = Http::Array<SCParkArea>;
using Quests = std::vector<std::shared_ptr<SCQuestPark>>;

// 0 without quests.
int MaxLevel(const Areas& areas);
Quests questsOf(const SCParkArea& area, int level);
// The id of the area with this quest, or for 0 of the last area with an open one; 0 when there is none.
int areaToShow(const Areas& areas, int questId);

}  // namespace Ashgrove::Scenes::Park
