#pragma once

#include "game/http/dungeon/records.h"
#include "game/http/party/records.h"

namespace Ashgrove::Http::Dungeon {

struct SCDungeonDrama {
    std::string drama_path;
    bool is_read = false;
    FIELDS(drama_path, is_read)
};

// The moon as it stands now.
struct SCMoon {
    int cur = 0, max = 0;
    int next = 0;  // below cur while the moon wanes
    int64_t next_change_ts = 0;
    Array<SCMoonAge> ages;
    FIELDS(cur, max, next, next_change_ts, ages)
};

struct SCFloorInfo {
    int num = 0;
    bool is_raid = false;  // the gatekeeper can appear on it
    std::shared_ptr<Prize::SCPrize> prize_once;
    bool is_cleared = false;
    bool is_next = false;  // the story goes on here
    FIELDS(num, is_raid, prize_once, is_cleared, is_next)
};

// What the player can know of a stage beforehand.
struct SCInfo {
    Array<int> devils, series_id;  // rare devils, and series of magatama, that are found there
    std::string desc, lv;
    int gk_id = 0;
    FIELDS(devils, series_id, desc, lv, gk_id)
};

// Floors that follow each other.
struct SCStage {
    std::string name;
    int ap = 0;  // to enter one of its floors
    std::shared_ptr<SCInfo> info;
    Array<SCFloorInfo> floors;
    FIELDS(name, ap, info, floors)
};

struct SCDungeon : SCData {
    int64_t end_ts = 0;  // 0: it doesn't close
    Array<SCStage> stages;
    int cur_floor = 0;  // the furthest that the player has reached
    int auto_heal = 0;  // percent of the HP that the living regain after a battle
    int gk_lose_heal = 0;
    bool is_tutorial = false;
    int trap_good_lv1 = 0, trap_good_lv2 = 0, trap_good_lv3 = 0;
    int trap_bad_lv1 = 0, trap_bad_lv2 = 0, trap_bad_lv3 = 0;
    int dp_heal_per = 0;  // at the heal spot
    int open_floor = 0;
    std::shared_ptr<SCDungeonDrama> limit_drama;  // at the end of the floors that are open
    FIELDS_BEFORE(SCData, end_ts, stages, cur_floor, auto_heal, gk_lose_heal, is_tutorial, trap_good_lv1, trap_good_lv2,
                  trap_good_lv3, trap_bad_lv1, trap_bad_lv2, trap_bad_lv3, dp_heal_per, open_floor, limit_drama)
};

struct SCFloor {
    int floor = 0;
    int size_x = 0, size_y = 0;
    Array<int64_t> unit;  // the cells, row by row
    FIELDS(floor, size_x, size_y, unit)
};

// Where another player's party has fallen.
struct SCSocialBattleSymbol {
    int pos = 0;
    int devil_id = 0;
    FIELDS(pos, devil_id)
};

// A run through the gate dungeon, as it stands on one floor.
struct SCFloorContext {
    int map_pos = 0, map_dir = 0;
    int dp = 0, dp_max = 0;  // steps that are left
    int battle_avoid = 0;    // steps without a battle
    int recover_dp_cost = 0, darkzone_dmg = 0;
    int ap = 0, ap_max = 0, ap_recover_sec = 0;
    int64_t ap_next_recover_ts = 0;
    int makka = 0, heal_makka = 0;
    bool heal_used = false;
    std::shared_ptr<Prize::SCPrize> heal_party, heal_dead;  // what healing costs
    int heal_rsc_own = 0;
    std::shared_ptr<SCMoon> moon;
    std::shared_ptr<SCDungeon> dungeon;
    std::shared_ptr<SCFloor> floor;
    Array<Party::SCParty> party;
    Array<Devil::SCDevil> devils;  // of the parties
    int main_pary = 0;
    std::string scene_file;
    Array<SCDungeonDrama> ap_tut;
    Array<int> skill_avoid_dark, skill_reduce_damage1, skill_reduce_damage2, skill_avoid_damage;
    Array<SCSocialBattleSymbol> bat_symb;
    FIELDS(map_pos, map_dir, dp, dp_max, battle_avoid, recover_dp_cost, darkzone_dmg, ap, ap_max, ap_recover_sec,
           ap_next_recover_ts, makka, heal_makka, heal_used, heal_party, heal_dead, heal_rsc_own, moon, dungeon, floor,
           party, devils, main_pary, scene_file, ap_tut, skill_avoid_dark, skill_reduce_damage1, skill_reduce_damage2,
           skill_avoid_damage, bat_symb)
};

}  // namespace Ashgrove::Http::Dungeon
