#pragma once

#include "game/http/dungeon/floorRecords.h"

// What the party meets on a floor of the gate dungeon, and how it stands among the other players.
namespace Ashgrove::Http::Dungeon {

// A cell as it is from now on.
struct UpdateUnit {
    int pos = 0;
    int64_t unit = 0;
    FIELDS(pos, unit)
};

// A line of one of the two tickers.
struct SCNews {
    int priority = 0;  // smaller ones come first
    int floor = 0;
    std::string news;
    int gk_devil_id = 0;  // 0 unless it tells of the gatekeeper
    int gk_state = 0;     // appeared, was met, left, was beaten
    FIELDS(priority, floor, news, gk_devil_id, gk_state)
};

// Another player.
struct SCSocialUser {
    int user_id = 0;
    std::string name;
    int summoner_id = 0;
    std::string rank, rank_name;
    int user_lv = 0;
    bool is_friend = false;
    int exp = 0, now_lv_exp = 0, next_lv_exp = 0;
    Array<int> devils;  // the kinds in the party
    Array<Devil::SCDevil> party;
    int leader_id = 0, leader_lv = 0, leader_rare = 0;
    FIELDS(user_id, name, summoner_id, rank, rank_name, user_lv, is_friend, exp, now_lv_exp, next_lv_exp, devils, party,
           leader_id, leader_lv, leader_rare)
};

// A party that has fallen here, and whose devil a victory sets free.
struct SCSocialBattleInfo {
    std::shared_ptr<SCSocialUser> user;
    int dvl_id = 0;
    Array<Prize::SCPrize> reward;
    FIELDS(user, dvl_id, reward)
};

// One of the player's own devils, which somebody else has set free.
struct SCSocialBattleReceive {
    std::shared_ptr<SCSocialUser> user;
    int64_t dvl_uniq = 0;
    FIELDS(user, dvl_uniq)
};

struct SCRaidBattleInfo {
    std::string name;
    int hp = 0, hp_max = 0;
    FIELDS(name, hp, hp_max)
};

struct SCSocialBoxInfo {
    std::shared_ptr<Prize::SCPrize> jack, hit;
    int key_count = 0;
    uint32_t key_flag = 0;  // a bit for each key that nobody has tried yet
    FIELDS(jack, hit, key_count, key_flag)
};

struct SCSocialBoxResult {
    static constexpr int Hit = 1, Jackpot = 2;
    int result = 0;  // any other is a miss
    std::shared_ptr<Prize::SCPrize> reward;
    int dp_dmg_per = 0;  // what a miss costs
    FIELDS(result, reward, dp_dmg_per)
};

struct SCSocialTrapInfo {
    static constexpr int Heals = 0, Refreshes = 1, Blesses = 2, Hurts = 3, Curses = 4;
    int type = 0;
    int res_lv = 0;  // of one that hurts: 4, or 5 for the worst
    int hp_dmg_per = 0;
    FIELDS(type, res_lv, hp_dmg_per)
};

struct SCGDRankingReward {
    int rank_from = 0, rank_to = 0;
    Array<Prize::SCPrize> rank_reward;
    FIELDS(rank_from, rank_to, rank_reward)
};

struct SCGDTaskReward {
    std::string task_str;
    Array<Prize::SCPrize> task_reward;
    bool is_done = false;
    FIELDS(task_str, task_reward, is_done)
};

// Who has hurt a stage's gatekeeper most.
struct SCGDRanking {
    static constexpr int NotFound = 0, Found = 1, Defeated = 2, Ended = 3;
    int stage_num = 0;
    std::string stage_name;  // its number again
    Array<SCGDTaskReward> task_reward;
    Array<SCGDRankingReward> rank_reward;
    int gk_state = NotFound;
    int gk_id = 0, gk_hp = 0, gk_max_hp = 0;
    std::string top_name;
    int top_summoner_id = 0;
    int64_t top_damage = 0;
    int top_user_id = 0;
    bool is_out = false;
    int my_rank = 0;  // 0 without one
    std::string my_name;
    int my_summoner_id = 0;
    int64_t my_damage = 0;
    FIELDS(stage_num, stage_name, task_reward, rank_reward, gk_state, gk_id, gk_hp, gk_max_hp, top_name,
           top_summoner_id, top_damage, top_user_id, is_out, my_rank, my_name, my_summoner_id, my_damage)
};

}  // namespace Ashgrove::Http::Dungeon
