/*
 * Carries a run through the gate dungeon between game and server, each request being tied to its
 * reply type by Message. GateDungeonRequest fetches a dungeon by id; entering a floor or resuming
 * then yields an SCFloorContext, the whole state of the run. From there on, updates report
 * position, steps and events, and their replies bring only changes to be applied to that state.
 * Healing answers with the new amounts, while suspending and the final result get a plain
 * Response.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/dungeon/eventRecords.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Dungeon {

// The numbering skips 11: Warp is 10 and Pickup 12, so BoxInfo is 13 and TrapStart 17. A name put
// in between would shift the ones after it up to the next explicit value. As an enum class it
// needs a cast to go into an int field such as event_type.
enum class DungeonEventType {
    None,
    Walk,
    Battle,
    BossRoom,
    Gate,
    Treasure,
    GateKeeper,
    SocialBattle,
    HealSpot,
    Damage,
    Warp,
    Pickup = 12,
    BoxInfo,
    BoxOpen,
    Trap,
    Drama,
    TrapStart
};
// Counts from 0, so Abondoned is 1 and TimeOver 4; a new result belongs at the end to keep these
// values.
enum class DungeonResult { None, Abondoned, OutOfPoint, AllDead, TimeOver };

struct GateDungeonResponse : Response {
    // Only dungeon is under NEEDS; usr, moon and igt start out null, so test them before use.
    std::shared_ptr<User::SCUser> usr;
    std::shared_ptr<SCMoon> moon;
    std::shared_ptr<SCDungeon> dungeon;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, usr, moon, dungeon, igt)
    NEEDS(dungeon)
};
struct GateDungeonRequest : Message<GateDungeonRequest, GateDungeonResponse> {
    static constexpr Route route{.url = "GateDungeon.do", .timeout = 5};
    int id = 0;
    FIELDS(id)
};

struct GateDungeonFloorEntryResponse : Response {
    std::shared_ptr<SCFloorContext> ctx;
    FIELDS_BEFORE(Response, ctx)
    NEEDS(ctx)
};
struct GateDungeonFloorEntryRequest : Message<GateDungeonFloorEntryRequest, GateDungeonFloorEntryResponse> {
    static constexpr Route route{.url = "GateDungeonFloorEntry.do", .timeout = 5};
    int id = 0, floor = 0;
    int main_party = 0, sub_party = 0;
    int type = 0;  // GATE_DUNGEON_ENTRY_TYPE_...
    FIELDS(id, floor, main_party, sub_party, type)
};

struct GateDungeonFloorResumeResponse : Response {
    // The request names no dungeon, so the reply has to tell which one the run is in.
    int dungeonId = 0;
    std::shared_ptr<SCFloorContext> ctx;
    FIELDS_BEFORE(Response, dungeonId, ctx)
    NEEDS(ctx)
};
struct GateDungeonFloorResumeRequest : Message<GateDungeonFloorResumeRequest, GateDungeonFloorResumeResponse> {
    static constexpr Route route{.url = "GateDungeonFloorResume.do", .timeout = 5};
};

// Nothing is under NEEDS, as what comes back depends on the event: a list may be empty and a
// pointer null, and each has to be tested by itself.
struct GateDungeonFloorUpdateResponse : Response {
    Array<UpdateUnit> update;
    int warp_to = 0;
    Array<SCNews> hlnews, gknews;
    // For example, 10 with a greatest HP of 250 stands for 25 HP.
    int damage_ratio = 0;  // percent of the greatest HP
    std::shared_ptr<SCSocialBattleInfo> soc_info;
    std::shared_ptr<SCSocialBattleReceive> soc_recv;
    Array<Prize::SCPrize> prize_info;
    std::shared_ptr<SCRaidBattleInfo> raid_info;
    std::shared_ptr<SCSocialBoxInfo> box_info;
    std::shared_ptr<SCSocialBoxResult> box_result;
    std::shared_ptr<SCSocialTrapInfo> trap_eff;
    Array<SCDungeonDrama> drama;
    Array<SCSocialBattleSymbol> bat_symb;  // comes with update
    FIELDS_BEFORE(Response, update, warp_to, hlnews, gknews, damage_ratio, soc_info, soc_recv, prize_info, raid_info,
                  box_info, box_result, trap_eff, drama, bat_symb)
};
struct GateDungeonFloorUpdateRequest : Message<GateDungeonFloorUpdateRequest, GateDungeonFloorUpdateResponse> {
    static constexpr Route route{.url = "GateDungeonFloorUpdate.do", .timeout = 5};
    int map_pos = 0, map_dir = 0, dp = 0;
    int event_type = 0;
    Array<int> steps;  // the cells that were walked, oldest first; earlier reports have had some of them
    int main_party = 0;
    // Both start at 0, so the sender has to set -1 itself for an event that doesn't use them.
    int box_key_num = 0, trap_result = 0;  // -1 with other events
    FIELDS(map_pos, map_dir, dp, event_type, steps, main_party, box_key_num, trap_result)
};

// Reports the same position, steps and party as an update, but without an event.
struct GateDungeonSuspendRequest : Message<GateDungeonSuspendRequest, Response> {
    static constexpr Route route{.url = "GateDungeonSuspend.do", .timeout = 5};
    int map_pos = 0, map_dir = 0, dp = 0;
    Array<int> steps;
    int main_party = 0;
    FIELDS(map_pos, map_dir, dp, steps, main_party)
};

struct GateDungeonResultRequest : Message<GateDungeonResultRequest, Response> {
    static constexpr Route route{.url = "GateDungeonResult.do", .timeout = 5};
    int result_type = 0;  // GATE_DUNGEON_RESULT_TYPE_...
    FIELDS(result_type)
};

struct GateDungeonHealResponse : Response {
    int cp = 0;  // that is left
    FIELDS_BEFORE(Response, cp)
    NEEDS(cp)
};
struct GateDungeonHealRequest : Message<GateDungeonHealRequest, GateDungeonHealResponse> {
    static constexpr Route route{.url = "GateDungeonHeal.do", .timeout = 5};
    int party = 0;
    int heal_type = 0;  // GATE_DUNGEON_HEAL_TYPE_...
    FIELDS(party, heal_type)
};

struct GateDungeonHealStaminaResponse : Response {
    int dp = 0;
    // These go by the same names as in SCFloorContext, whose values they renew. Only ap is under
    // NEEDS; the others start at 0, so check ap_recover_sec before dividing by it.
    int ap = 0, ap_max = 0, ap_recover_sec = 0;
    int64_t ap_next_recover_ts = 0;
    FIELDS_BEFORE(Response, dp, ap, ap_max, ap_recover_sec, ap_next_recover_ts)
    NEEDS(dp, ap)
};
struct GateDungeonHealStaminaRequest : Message<GateDungeonHealStaminaRequest, GateDungeonHealStaminaResponse> {
    static constexpr Route route{.url = "GateDungeonHealStamina.do", .timeout = 5};
};

struct GateDungeonRankingResponse : Response {
    int64_t next_time = 0, data_time = 0;
    Array<SCGDRanking> ranking;  // one for each stage with a gatekeeper
    FIELDS_BEFORE(Response, next_time, data_time, ranking)
};
struct GateDungeonRankingRequest : Message<GateDungeonRankingRequest, GateDungeonRankingResponse> {
    static constexpr Route route{.url = "GateDungeonRanking.do", .timeout = 5};
};

}  // namespace Ashgrove::Http::Dungeon
