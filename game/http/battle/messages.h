#pragma once

#include "game/http/Message.h"
#include "game/http/battle/records.h"
#include "game/http/item/records.h"
#include "game/http/quest/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Battle {

// What the next wave brings. Every kind of battle gets some of it.
struct BattleNextResponse : Response {
    int wave = 0, wave_max = 0;
    Array<SCDevilEnemy> enemies;
    Array<Item::SCBattleItem> item;
    std::shared_ptr<User::SCUser> assist_target;  // the friend to whom the player can send an assist
    Array<SCAssist> assist_queue;
    std::shared_ptr<SCTalkTarget> talk;
    bool is_read_before = false, is_read_after = false;  // the player knows the stories already
    std::string drama_before, drama_after;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, wave, wave_max, enemies, item, assist_target, assist_queue, talk, is_read_before,
                  is_read_after, drama_before, drama_after, igt)
};

// A battle begins with its first wave. Here, too, every kind of battle has keys of its own.
struct BattleEntryResponse : BattleNextResponse {
    Array<SCParty> parties;
    std::shared_ptr<SCHelper> helper;
    bool is_change = false;    // the player may put another party in play
    bool is_talk = false;      // and negotiate
    bool is_continue = false;  // and go on after a defeat
    std::string stage_name, advice;
    int stage_pos = 0;
    Array<SCEnemySource> enemy_src;
    Array<SCSummonerSupport> smn_skl_support_list;
    int battle_type = 0;  // BATTLE_TYPE_...
    std::shared_ptr<User::SCResource> resource;
    Array<Tutorial::SCInGameTutorial> igts;
    Array<SCLvStatus> lv_st_table;
    std::shared_ptr<Quest::SCMission> twr_msn;
    std::shared_ptr<SCQuestSecretSetting> secret;
    int64_t totalGkDamage = 0;                               // that the player did to the gatekeeper before
    std::shared_ptr<Summoner::SCSummoner> soc_btl_summoner;  // leads every party
    std::shared_ptr<User::SCUser> enemy_user;
    FIELDS_BEFORE(BattleNextResponse, parties, helper, is_change, is_talk, is_continue, stage_name, advice, stage_pos,
                  enemy_src, smn_skl_support_list, battle_type, resource, igts, lv_st_table, twr_msn, secret,
                  totalGkDamage, soc_btl_summoner, enemy_user)
};

// A quest's battle.
struct BattleEntryRequest : Message<BattleEntryRequest, BattleEntryResponse> {
    static constexpr Route route{.url = "BattleEntry.do"};
    int stage = 0;          // the quest
    int main = 0, sub = 0;  // parties
    int helper = 0;         // the friend who helps, if any
    FIELDS(stage, main, sub, helper)
};

struct GateDungeonBattleEntryRequest : Message<GateDungeonBattleEntryRequest, BattleEntryResponse> {
    static constexpr Route route{.url = "GateDungeonBattleEntry.do"};
    int pos = 0;  // on the dungeon's map
    int main = 0, sub = 0;
    FIELDS(pos, main, sub)
};

struct PvpBattleEntryRequest : Message<PvpBattleEntryRequest, BattleEntryResponse> {
    static constexpr Route route{.url = "PvpBattleEntry.do"};
    int user_id = 0;  // 0 against a rival
    int main = 0, sub = 0;
    int rival_id = 0;    // 0 against a player
    int64_t log_id = 0;  // the lost battle that this one avenges
    FIELDS(user_id, main, sub, rival_id, log_id)
};

// Reports a wave and asks for the next.
struct BattleNextRequest : Message<BattleNextRequest, BattleNextResponse> {
    static constexpr Route route{.url = "BattleNext.do"};
    int stage = 0;
    int wave = 0;
    Array<int64_t> thank, assist;            // the assists for which the player gave thanks, and all that came
    std::string an_info, item_use, df_info;  // what was analysed, used up and defeated, as JSON
    FIELDS(stage, wave, thank, assist, an_info, item_use, df_info)
};

}  // namespace Ashgrove::Http::Battle
