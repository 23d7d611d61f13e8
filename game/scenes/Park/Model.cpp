/*
 * Looks through the areas' quests to find the highest level, the quests of one level and the area
 * to show first.
 */
#include "game/scenes/Park/Model.h"

namespace Ashgrove::Scenes::Park {

int MaxLevel(const Areas& areas) {
    int highest = 0;
    for (const SCParkArea& area : areas)
        for (const SCQuestPark& quest : area.quests) highest = std::max(highest, quest.level);
    return highest;
}

Quests questsOf(const SCParkArea& area, int level) {
    Quests quests;
    // Goes by index because that yields the shared pointers the result keeps; empty ones are
    // skipped and the area's order stays.
    for (size_t place = 0; place < area.quests.size(); ++place)
        if (const auto& quest = area.quests[place]; quest && quest->level == level) quests.push_back(quest);
    return quests;
}

int areaToShow(const Areas& areas, int questId) {
    // Later matches overwrite earlier ones: with open quests in areas 1 and 3, in that order, a
    // questId of 0 gives 3.
    int shown = 0;
    for (const SCParkArea& area : areas)
        for (const SCQuestPark& quest : area.quests)
            if (questId != 0 ? quest.id == questId : quest.is_opn) shown = area.id;
    return shown;
}

}  // namespace Ashgrove::Scenes::Park
