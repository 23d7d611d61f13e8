/*
 * Lists where tutorials can be met by a player who is well into the game. An entry names the
 * tutorial and the screen, and where needed the taps from there, a change to the server's player
 * beforehand, an argument for opening the screen and other tutorials pending beside it. The small
 * functions above the table are the changes and arguments that its entries share or that are too
 * long to stand in a row.
 */
#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "game/http/define/Tutorial.h"
#include "game/scenes/DevilReview/Argument.h"
#include "game/scenes/Map/Argument.h"
#include "server/Game.h"
#include "server/devils.h"
#include "server/dungeons.h"

namespace tests {

// Where a seasoned player meets a lesson: on a screen, or behind some taps there.
struct Lesson {
    // One of the constants of Define::Tutorial, which the table brings in with a using directive.
    int id;
    std::string scene;
    std::vector<std::string> taps = {};  // names, or the keys of texts
    // Empty for many entries. Calling an empty std::function throws, so it has to be tested first;
    // the same goes for the argument.
    std::function<void(GameServer::Player& own)> prepare = {};
    // Takes the player because some screens open on something the player owns, such as the first
    // devil for DevilReview.
    std::function<Ashgrove::Sys::Scene::Destination(const GameServer::Player& own)> argument = {};
    std::set<int> others = {};  // that are pending, too
    bool varies = false;        // leaves something else each time, as after a battle

    // Lets a failed check name a lesson by its number instead of its bytes.
    friend std::ostream& operator<<(std::ostream& out, const Lesson& lesson) { return out << lesson.id; }
};

// The returned function keeps its own copy of the id, so it can stay in the table after this call
// is over. area(104) gives a function that opens the map with dungeon_id 104.
inline auto area(int id) {
    return [id](const GameServer::Player&) { return Ashgrove::Scenes::Map::Argument{.dungeon_id = id}; };
}
// Clears the third place of the first party. The party needs at least three entries.
inline void leaveSlot(GameServer::Player& own) { own.parties[0]->devils.entries()[2] = 0; }
// Raises the devils themselves and not copies, so the change shows wherever else the player uses
// them. The player must have a second party.
inline void growSecondParty(GameServer::Player& own) {
    for (const auto& devil : GameServer::membersOf(own, *own.parties[1])) devil->lv = 99;
}
inline void reachFloors(GameServer::Player& own) { own.state<GameServer::Gate::Progress>().reached = 9; }
// The states are saved to a map of names and texts, one entry is added or replaced, and the whole
// map is loaded again, which keeps the other states. The end is counted from the server game's
// clock, not the real one, and lies one hour ahead.
inline void findSecret(GameServer::Player& own) {
    auto states = own.states.save();
    states["secret dungeon"] = "{\"end\": " + std::to_string(own.game->clock.now() + GameServer::Clock::hour) + "}";
    own.states.load(states);
}

// Those of the first quests' battles and of the tutorial dungeon are met on their own roads.
inline const std::vector<Lesson> lessons = [] {
    using namespace Ashgrove::Server::Define::Tutorial;
    using GameServer::Player;
    // The values go by position: id, scene, taps, prepare, argument, others, varies. An entry that
    // sets a late one must fill those before it with empty braces, as INGAME_GACHA_FACILITY does
    // to name INGAME_GACHA as pending, too, and to say that it varies. Taps are made in order, so
    // INGAME_BUILDUP_LEARN goes through way_2 to way_6. Functions in a row look at the player when
    // they are called, not when the table is built; INGAME_ARENA_DEFENSE_PARTY then needs three
    // summoners.
    return std::vector<Lesson>{
        {INGAME_MAP, "Home", {"btnStory", "area_103/btn"}},
        {INGAME_GACHA, "Gacha"},
        {INGAME_GACHA_FACILITY, "Facility", {}, {}, {}, {INGAME_GACHA}, true},
        {INGAME_MAINMENU_COMP, "Facility", {}, leaveSlot, {}, {INGAME_PARTY_EDIT}},
        {INGAME_FRIEND_LIST, "Friend"},
        {INGAME_PRESENT, "Present"},
        {INGAME_MISSION, "Society", {"mission_title"}},
        {INGAME_EXCHANGE, "Gacha"},
        {INGAME_PROFILE, "Profile"},
        {INGAME_ITEM, "ItemList"},
        {INGAME_CHAT, "Home", {"btn_notice"}},
        {INGAME_PRESENT_SOCIAL, "Present", {"present_social"}},
        {INGAME_CHALLENGE_TASK, "Home"},
        {INGAME_PARTY_EDIT, "Party", {}, leaveSlot},
        {INGAME_DEVIL_DETAIL, "Party"},
        {INGAME_LEADER_EDIT, "Party", {}, growSecondParty},
        {INGAME_COOP_EDIT, "Party"},
        {INGAME_SUMMONER_DETAIL, "Party", {"btnSummoner"}},
        {INGAME_DEVIL_REVIEW,
         "DevilReview",
         {},
         {},
         [](const Player& own) { return Ashgrove::Scenes::DevilReview::Argument{own.devils[0]}; }},
        {INGAME_FUSION, "Fusion"},
        {INGAME_DEVIL_FUSION_MULTI, "Fusion"},
        {INGAME_BUILDUP, "Buildup"},
        {INGAME_BUILDUP_ENHANCE, "Buildup", {"way_0"}},
        {INGAME_BUILDUP_EVOLVE, "Buildup"},
        {INGAME_BUILDUP_AWAKEN, "Buildup", {"way_1"}},
        {INGAME_BUILDUP_AWAKEN_NG, "Buildup", {"way_1"}, [](Player& own) { own.items.clear(); }},
        {INGAME_BUILDUP_LEARN, "Buildup", {"way_2", "way_6"}},
        {INGAME_BUILDUP_MAGATAMA, "Buildup", {"way_4"}},
        {INGAME_SKILL_LEARN_MULTI, "Learn"},
        {INGAME_MAGATAMA_SET_EFFECT, "Magatama.List"},
        {INGAME_DEVIL_SELL, "DevilSale"},
        {INGAME_DISPATCH, "Dispatch"},
        {INGAME_BLEND, "Blend"},
        {INGAME_SHOP, "Shop"},
        {INGAME_FACILITY_UPGRADE, "Facility"},
        {INGAME_HARVEST, "Facility"},
        {INGAME_FAME_SHOP, "Facility", {}, [](Player& own) { own.rank = 1, own.fame = 100; }},
        {INGAME_PICTURES, "Facility"},
        {INGAME_AWAKEN_QUEST, "Home", {"btnMap"}},
        {INGAME_MAGATAMA_QUEST, "SpecialDungeon", {"category_2"}},
        {INGAME_SECRET_QUEST_MAP, "SpecialDungeon", {"category_1"}, findSecret, {}, {}, true},
        {INGAME_LEVELING_QUEST, "Map", {}, {}, area(104)},
        {INGAME_QUEST_DIFFICULTY_CHANGE, "Map", {}, {}, area(101)},
        {INGAME_ARENA, "Pvp", {}, {}, {}, {}, true},
        {INGAME_ARENA_DEFENSE_PARTY, "Pvp", {}, [](Player& own) { own.defence.summoner = own.summoners[2]->id; }},
        {INGAME_ARENA_BATTLE_TAB, "Pvp"},
        {INGAME_ARENA_RIVAL_TAB, "Pvp", {"pvp_tab_rival"}},
        {INGAME_ARENA_DEFENSE_LOG_TAB, "Pvp", {"pvp_tab_log"}},
        {INGAME_ARENA_RANKING_TAB, "Pvp", {"pvp_tab_ranking"}},
        {INGAME_TOWER, "Home", {"btnMap"}},
        {INGAME_ACTIVITY, "Home", {"btnStory"}},
        {INGAME_BATTLE_PARTY, "Map", {"quest_10303", "helper_0"}, leaveSlot, area(103), {}, true},
        {INGAME_COOP_SELECT, "Map", {"quest_10303"}, {}, area(103)},
        {DUNGEON_FLOOR_OPEN_3, "Home", {"btnMap"}, reachFloors},
    };
}();

}  // namespace tests
