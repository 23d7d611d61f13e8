#pragma once

#include "game/http/map/messages.h"
#include "server/Game.h"
#include "server/battles.h"

namespace GameServer {

// What features tell a player who looks at the map: offers, the arena's times, quests of their own in an area.
//
//     onMap(game, [](Player& player, MapResponse& reply) { reply.pvp_season_end_ts = seasonEnd(player); });
//
// They are called in the order of features.inc, when the reply has its areas and the gate dungeon.
using Http::Map::MapResponse;
using MapPart = std::function<void(Player&, MapResponse&)>;

inline void onMap(Game& game, MapPart part) { game.part<std::vector<MapPart>>().push_back(std::move(part)); }

std::shared_ptr<MapResponse> mapOf(Player& player);

// Whether an event of this kind, EVENT_TYPE_..., lasts now.
bool runsEvent(const Player& player, int type);

// A quest as it stands in a world.
struct ListedQuest : Encounter {
    std::string name;
    int pty = 1;
    FIELDS_BEFORE(Encounter, name, pty)
};

// What all lists say of a quest.
void describe(Http::Quest::SCQuestBase& row, const Player& player, const ListedQuest& quest, int category, bool isOpen);
// Its row in an area, on the normal level.
std::shared_ptr<Http::Quest::SCQuestStory> storyRow(const Player& player, const ListedQuest& quest, int category,
                                                    bool isOpen);
// One of each kind, the bosses first. Their uniqs are below 0, and enemyByUniq makes a devil of each.
Array<Http::Devil::SCDevilSimple> enemiesOf(const Encounter& quest);
std::shared_ptr<Http::Devil::SCDevil> enemyByUniq(const Player& player, int64_t uniq);
// The devils that other players lead there, by how many of them do: mostly those that hit a weakness of its last wave.
Array<Http::Quest::SCUseDevil> favourites(const Player& viewer, const Encounter& quest);
// Adds what can be won there, once each.
void addDrops(Http::Map::SCDrop& drop, const Encounter& quest);

// The quests that the player has fought last, the newest first. Each feature puts its own into the reply's `logs`,
// which has an empty entry for each of these.
struct RecentQuests {
    static constexpr const char* savedAs = "recent quests";
    std::vector<int> ids;
    FIELDS(ids)
};
void addToLog(const Player& player, MapResponse& reply, int quest, const Http::Map::SCQuickQuest& entry);

}  // namespace GameServer
