#pragma once

#include "game/http/Message.h"
#include "game/http/battle/records.h"
#include "game/http/dungeon/floorRecords.h"
#include "game/http/item/records.h"
#include "game/http/quest/records.h"
#include "game/http/result/records.h"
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
    NEEDS(enemies)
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
    NEEDS(parties, enemies)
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

// Results. What was analysed, used up and defeated is JSON, as for the next wave.
struct BattleResultResponse : Response {
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    std::shared_ptr<Result::SCReward> reward;
    bool is_read = false;  // the player knows the story already
    std::string drama;
    std::shared_ptr<Prize::SCPrize> first_prize;  // for the quest's first clear
    bool is_first = false;
    std::shared_ptr<Offer::SCOffer> offer;
    bool is_secret_open = false;  // a secret dungeon has opened
    std::string secret_name;
    int secret_devil_id = 0;
    std::shared_ptr<Summoner::SCSummoner> awake_summoner;
    int bonus_exp = 0, bonus_gold = 0, bonus_player_exp = 0;
    bool is_magatama_max = false, is_card_max = false;  // the box is full
    std::shared_ptr<Prize::SCPrize> mission_prize;
    FIELDS_BEFORE(Response, igt, reward, is_read, drama, first_prize, is_first, offer, is_secret_open, secret_name,
                  secret_devil_id, awake_summoner, bonus_exp, bonus_gold, bonus_player_exp, is_magatama_max,
                  is_card_max, mission_prize)
    NEEDS(reward)
};
struct BattleResultRequest : Message<BattleResultRequest, BattleResultResponse> {
    static constexpr Route route{.url = "BattleResult.do"};
    int stage = 0;
    int result = 0;  // of Scenes::Battle::Model
    Array<int64_t> assist;
    std::string an_info, item_use, df_info;
    int mission_result = 0;  // 1 when the quest's mission was done
    int defeat_count = 0;
    int smn_change = 0;  // BATTLE_SUMMONER_CHANGE_TYPE_...
    int64_t max_damage = 0;
    FIELDS(stage, result, assist, an_info, item_use, df_info, mission_result, defeat_count, smn_change, max_damage)
};

struct GateDungeonBattleResultResponse : Response {
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    std::shared_ptr<Result::SCReward> reward;
    std::shared_ptr<Prize::SCPrize> floor_reward;
    std::shared_ptr<Dungeon::SCFloorContext> ctx;
    int bonus_exp = 0, bonus_gold = 0, bonus_player_exp = 0;
    bool is_magatama_max = false, is_card_max = false;
    FIELDS_BEFORE(Response, igt, reward, floor_reward, ctx, bonus_exp, bonus_gold, bonus_player_exp, is_magatama_max,
                  is_card_max)
    NEEDS(reward, ctx)
};
struct GateDungeonBattleResultRequest : Message<GateDungeonBattleResultRequest, GateDungeonBattleResultResponse> {
    static constexpr Route route{.url = "GateDungeonBattleResult.do"};
    int stage = 0;
    int result = 0;
    Array<int64_t> assist;
    std::string an_info, item_use, df_info, dvhp_info;  // dvhp_info: the HP that the player's units have left
    int64_t damage = 0;                                 // to the gatekeeper
    int smn_change = 0;
    int64_t max_damage = 0;
    FIELDS(stage, result, assist, an_info, item_use, df_info, dvhp_info, damage, smn_change, max_damage)
};

struct PvpBattleResultResponse : Response {
    std::shared_ptr<User::SCUser> enemy_user;
    std::shared_ptr<Result::SCReward> reward;
    std::shared_ptr<SCPvp> pvp;
    FIELDS_BEFORE(Response, enemy_user, reward, pvp)
    NEEDS(reward)
};
struct PvpBattleResultRequest : Message<PvpBattleResultRequest, PvpBattleResultResponse> {
    static constexpr Route route{.url = "PvpBattleResult.do"};
    int enemy_user_id = 0;
    int result = 0;
    std::string an_info, item_use, df_info;
    int smn_change = 0;
    int64_t max_damage = 0;
    FIELDS(enemy_user_id, result, an_info, item_use, df_info, smn_change, max_damage)
};

// The player pays to go on after a defeat.
struct BattleContinueResponse : Response {
    int cp_num = 0;  // what is left
    FIELDS_BEFORE(Response, cp_num)
    NEEDS(cp_num)
};
struct BattleContinueRequest : Message<BattleContinueRequest, BattleContinueResponse> {
    static constexpr Route route{.url = "BattleContinue.do"};
    int type = 0;
    FIELDS(type)
};

// One step of a negotiation: what the devil says, asks for, gives and does.
struct BattleTalkResponse : Response {
    Array<SCTalk> talk_list;
    std::shared_ptr<Item::SCItem> need_contract;  // a contract costs so many of this item ...
    int current_contract = 0;                     // ... of which the player has these
    std::shared_ptr<Item::SCItem> req_item;       // what the devil asks for ...
    int current_item_num = 0;                     // ... and how many the player has
    std::shared_ptr<Item::SCBattleItem> get_item;
    int score = 0;  // the devil's mood, from -2 to 2
    Array<SCTalkRecover> recover;
    Array<SCTalkSacrifice> damage;
    int result = 0;  // TalkResult; None while it goes on
    FIELDS_BEFORE(Response, talk_list, need_contract, current_contract, req_item, current_item_num, get_item, score,
                  recover, damage, result)
};
struct BattleTalkRequest : Message<BattleTalkRequest, BattleTalkResponse> {
    static constexpr Route route{.url = "BattleTalk.do"};
    int64_t tgt = 0;      // the enemy's uniq
    int select = 0;       // the answer to the last step; 0 to begin
    int talk_type = 0;    // TALK_START_TYPE_...
    int is_contract = 0;  // 1 when the player pays with contracts
    FIELDS(tgt, select, talk_type, is_contract)
};

// More friends come to help.
struct BattleAssistAddResponse : Response {
    Array<SCAssist> assist_queue;
    FIELDS_BEFORE(Response, assist_queue)
};
struct BattleAssistAddRequest : Message<BattleAssistAddRequest, BattleAssistAddResponse> {
    static constexpr Route route{.url = "BattleAssistAdd.do"};
};

// What the player would earn by helping a friend.
struct BattleAssistSelectResponse : Response {
    int yell_fame = 0, assist_fame = 0;
    Array<SCAssistPrize> assist_prizes;
    FIELDS_BEFORE(Response, yell_fame, assist_fame, assist_prizes)
};
struct BattleAssistSelectRequest : Message<BattleAssistSelectRequest, BattleAssistSelectResponse> {
    static constexpr Route route{.url = "BattleAssistSelect.do"};
    int64_t card = 0;
    int skill = 0;
    FIELDS(card, skill)
};

struct BattleAssistSendResponse : Response {
    int fame = 0;
    Array<Item::SCItem> prizes;
    FIELDS_BEFORE(Response, fame, prizes)
    NEEDS(fame)
};
struct BattleAssistSendRequest : Message<BattleAssistSendRequest, BattleAssistSendResponse> {
    static constexpr Route route{.url = "BattleAssistSend.do"};
    int type = 0;      // 1 a devil's skill, 2 only a yell
    int64_t card = 0;  // 0 for a yell, as the skill
    int skill = 0;
    FIELDS(type, card, skill)
};

struct BattleAssistThankResponse : Response {
    int fame = 0;
    FIELDS_BEFORE(Response, fame)
};
struct BattleAssistThankRequest : Message<BattleAssistThankRequest, BattleAssistThankResponse> {
    static constexpr Route route{.url = "BattleAssistThank.do"};
    int64_t id = 0;  // the assist's uniq
    int tgt = 0;     // the friend's user id
    FIELDS(id, tgt)
};

// What other players did to the gatekeeper since the last time.
struct GateKeeperSupportDamageResponse : Response {
    Array<SCGateKeeperSupport> users;
    int64_t damage = 0;  // by all of them
    FIELDS_BEFORE(Response, users, damage)
};
struct GateKeeperSupportDamageRequest : Message<GateKeeperSupportDamageRequest, GateKeeperSupportDamageResponse> {
    static constexpr Route route{.url = "GateKeeperSupportDamage.do"};
};

}  // namespace Ashgrove::Http::Battle
