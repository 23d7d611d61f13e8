/*
 * Decides where the map goes when it opens. destinationOf() weighs the caller's wish against the
 * areas in the server's reply, and the helpers find the area and quest for it. Nothing here
 * changes the map or keeps state.
 */
#include "game/scenes/Map/Model.h"

namespace Ashgrove::Scenes::Map {
namespace {

using Http::Map::SCDungeon;
using Http::Quest::SCQuestStory;

bool holdsQuest(const SCDungeon& area, int id) {
    return std::ranges::find(area.qsts, id, &SCQuestStory::id) != area.qsts.end();
}

Destination whereStoryStands(const Areas& areas) {
    const Area area = currentArea(areas);
    // Picks the first quest that is open and not yet cleared. If there is none, the area goes
    // alone, and without a current area it is null.
    if (area)
        for (const auto& quest : area->qsts)
            if (quest.is_opn && !quest.is_clr) return {Destination::Story, area, quest.id};
    return {Destination::Story, area};
}

// A quest that no area holds stands for the story's last one.
Destination storyQuest(const Areas& areas, int id) {
    Destination found;
    for (size_t i = 0; i < areas.size(); ++i)
        if (areas[i] && holdsQuest(*areas[i], id)) found = {Destination::Quests, areas[i], id};
    const Area last = areas.empty() ? nullptr : areas[areas.size() - 1];
    // Each turn overwrites found, so the area's last quest remains. With quests 31, 32 and 33, an
    // unknown id leads to 33.
    if (!found.area && last)
        for (const auto& quest : last->qsts) found = {Destination::Quests, last, quest.id};
    return found;
}

}  // namespace

Area currentArea(const Areas& areas) { return areas.find(&SCDungeon::is_cur, true); }

std::vector<Area> newlyOpenedAreas(const Areas& areas) {
    std::vector<Area> opened;
    // The test comes before the decrement, so three areas are visited as 2, 1, 0 and an empty list
    // ends at once without wrapping below zero.
    for (size_t i = areas.size(); i-- > 0;)
        if (areas[i] && areas[i]->is_add) opened.push_back(areas[i]);
    return opened;
}

Destination destinationOf(const Argument& wish, const Http::Map::MapResponse& map) {
    Destination to{Destination::Quests, {}, wish.quest_id};
    if (wish.quest) {
        to.questID = wish.quest->id;
        to.area = map.dngs.find([&](const SCDungeon& area) { return holdsQuest(area, to.questID); }, true);
    } else if (wish.is_tutorial || (wish.is_move_story && !(map.gd && map.gd->is_ply))) {
        // Returns ahead of the check for new areas below.
        if (wish.quest_id == 0) return whereStoryStands(map.dngs);
        to = storyQuest(map.dngs, wish.quest_id);
    } else if (wish.quick || wish.dungeon_id != 0) {
        // A quick quest goes before a plain dungeon_id.
        const int id = wish.quick ? wish.quick->dng_id : wish.dungeon_id;
        to.area = map.dngs.find(&SCDungeon::id, id);
    }
    // The server tells of it only once, so it comes before all else.
    if (const auto opened = newlyOpenedAreas(map.dngs); !opened.empty())
        return {Destination::Story, opened.front(), to.questID};
    // Reached with no area if nothing was wished for or the wished one is not in the list: the
    // panel opens instead.
    if (!to.area) return {Destination::Panel, {}, to.questID};
    return to;
}

}  // namespace Ashgrove::Scenes::Map
