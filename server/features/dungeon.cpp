// The gate dungeon's lobby, the ways in and out, what the player pays to go on, and the ranking.
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/home.h"
#include "server/map.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/stamina.h"
#include "server/tutorials.h"

namespace GameServer {

namespace Gate {
namespace {

namespace Lessons = Ashgrove::Server::Define::Tutorial;

// Handles each entry that doesn't start a new run. The stairs lead one floor on and need the
// Stairs flag: from floor 4 a request for 5 passes, while 4 or 6 is refused. Other entry types
// aren't checked here and go straight to enterFloor.
void changeFloor(Player& player, const GateDungeonFloorEntryRequest& request) {
    Run& run = runOf(player);
    if (request.type == Numbers::GATE_DUNGEON_ENTRY_TYPE_STAIRS &&
        (!run.has(Flag::Stairs) || request.floor != run.floor + 1))
        throw Refusal{Code::GATE_DUNGEON_CANNOT_MOVE_BOSS_NOT_DEFEATED, "No stairs lead there from here."};
    // The player may have put the second party in front. A sub of 0 means there is no second
    // party, and the test keeps a request with main_party 0 from swapping that nothing into main.
    if (run.sub != 0 && request.main_party == run.sub) std::swap(run.main, run.sub);
    enterFloor(player, request.floor);
}

// The order matters: the fallen are checked first, then the price is taken, then the healing is
// done on the context, and keep gets that context last. Without keep the healing would stay in
// this call's context.
void revive(Player& player, const GateDungeonHealRequest& request) {
    Run& run = runOf(player);
    const auto context = contextOf(player);
    const bool isAll = request.heal_type == Numbers::GATE_DUNGEON_HEAL_TYPE_CONTINUE;
    // findParty comes first, so IsPartyDead is asked about parties the context knows. A heal type
    // that is neither of the two leaves both flags false and ends in the refusal below.
    const bool isOne =
        request.heal_type == Numbers::GATE_DUNGEON_HEAL_TYPE_BUTTON && Rules::findParty(*context, request.party);
    if (!(isAll ? Rules::PartyAllDead(*context) : isOne && Rules::IsPartyDead(*context, request.party)))
        throw Refusal{Code::GATE_DUNGEON_PARTY_DESIGNATION_WRONG, "This party hasn't fallen."};
    take(player, *(isAll ? context->heal_dead : context->heal_party));
    isAll ? Rules::healAll(*context) : Rules::healParty(*context, request.party);
    keep(run, *context);
}

// None for a stage without a gatekeeper.
std::shared_ptr<SCGDRanking> rankingOf(const Player& player, const SCStage& stage, int number) {
    if (!Rules::IsRaid(stage)) return {};
    const World& world = worldOf(player);
    // A copy, since the lines below write this player's own standing into it and the world's
    // record is shared.
    const auto ranking = std::make_shared<SCGDRanking>(world.ranking);
    ranking->stage_num = stage.floors.find(&SCFloorInfo::is_raid, true)->num;  // players know floors by their numbers
    ranking->stage_name = std::to_string(number);
    ranking->gk_id = stage.info->gk_id;
    ranking->gk_max_hp = gatekeeperStrength(player);
    // The summed damage can pass the gatekeeper's strength, so the rest stops at zero: 1000 of
    // strength and 1200 of damage give 0, and with it the state Defeated.
    ranking->gk_hp = int(std::max<int64_t>(0, ranking->gk_max_hp - player.game->state<GatekeeperDamage>().sum));
    ranking->gk_state = ranking->gk_hp > 0 ? SCGDRanking::Found : SCGDRanking::Defeated;
    const auto field = gatekeeperRanking(player);
    // The front entry is taken for the leader, so the ranking must have at least one entry, with
    // the greatest damage first.
    const auto [most, best] = field.front();
    ranking->top_name = best->name;
    ranking->top_summoner_id = leaderParty(*best).summoner;
    ranking->top_damage = most;
    ranking->top_user_id = best->id;
    // Found by the address of the player object. The third entry has index 2 and so rank 3; a
    // player who isn't in the list gets rank 0 and is_out, but still sees their own damage below.
    const auto own = std::ranges::find(field, &player, &std::pair<int64_t, const Player*>::second);
    ranking->is_out = own == field.end();
    ranking->my_rank = ranking->is_out ? 0 : int(own - field.begin()) + 1;
    ranking->my_name = player.name;
    ranking->my_summoner_id = leaderParty(player).summoner;
    ranking->my_damage = ownGatekeeperDamage(player);
    return ranking;
}

}  // namespace
}  // namespace Gate

void addDungeon(Server& server, Game& game) {
    using namespace Gate;
    // Having reached floor 3, such a player already meets the first threshold of the map's floor
    // lessons below.
    game.onSeasonedPlayer.push_back([](Player& player) { player.state<Progress>() = {.reached = 3, .cleared = {2}}; });

    onHome(game, [](Player& player, HomeResponse& reply) {
        const auto gate = gateDungeon(player);
        reply.gd_id = gate->id;
        reply.is_gd_playing = gate->is_ply;
    });

    onMap(game, [](Player& player, MapResponse& reply) {
        using namespace Lessons;
        constexpr std::pair<int, int> news[] = {
            {3, DUNGEON_FLOOR_OPEN_3}, {5, DUNGEON_FLOOR_OPEN_5}, {7, DUNGEON_FLOOR_OPEN_7}, {9, DUNGEON_FLOOR_OPEN_9}};
        // The lowest floor goes first, and a filled slot ends the search. A player who has reached
        // floor 5 is offered its lesson when the one for floor 3 has left the slot empty.
        for (const auto& [floor, lesson] : news)
            if (!reply.igt_dng && player.state<Progress>().reached >= floor) reply.igt_dng = igt(player, {lesson});
    });

    server.on<GateDungeonRequest>([](Player& player, const auto&, GateDungeonResponse& reply) {
        reply.dungeon = dungeonOf(player, isPupil(player), closingTime(player));
        reply.moon = moonOf(player);
        reply.usr = usr(player);
        reply.igt = igt(player, {Lessons::INGAME_GATEDUNGEON});
    });

    server.on<GateDungeonFloorEntryRequest>(
        [](Player& player, const GateDungeonFloorEntryRequest& request, GateDungeonFloorEntryResponse& reply) {
            if (request.type == Numbers::GATE_DUNGEON_ENTRY_TYPE_NEW)
                beginRun(player, request.floor, request.main_party, request.sub_party);
            else
                changeFloor(player, request);
            reply.ctx = contextToSend(player);
        });

    server.on<GateDungeonFloorResumeRequest>([](Player& player, const auto&, GateDungeonFloorResumeResponse& reply) {
        gateDungeon(player);  // by now another opening may have begun
        Run& run = runOf(player);
        // While a story is being told, telling holds its cell, and -1 stands for none. A story cut
        // off before the next report gets its Drama flag back here, so that it can be met again;
        // the exchange makes sure this happens once.
        if (run.telling >= 0) run.words[size_t(std::exchange(run.telling, -1))] |= Flag::Drama;
        reply.dungeonId = worldOf(player).dungeon.id;
        reply.ctx = contextToSend(player);
    });

    server.on<GateDungeonResultRequest>([](Player& player, const auto&, Http::Response&) {
        // The tutorial flag is read before endRun closes the run it belongs to.
        if (player.state<Run>().isTutorial)
            for (const int lesson : {Lessons::INGAME_GATEDUNGEON, Lessons::DUNGEON_START}) endTutorial(player, lesson);
        endRun(player);
    });

    server.on<GateDungeonHealRequest>([](Player& player, const auto& request, GateDungeonHealResponse& reply) {
        revive(player, request);
        reply.cp = player.cp;
    });

    server.on<GateDungeonHealStaminaRequest>([](Player& player, const auto&, GateDungeonHealStaminaResponse& reply) {
        Run& run = runOf(player);
        spend(player, Stamina::AP, contextOf(player)->recover_dp_cost);
        // Fetched again after the payment, so that the reply shows the AP that are left.
        const auto context = contextOf(player);
        // Refilling never lowers the points: 120 with a maximum of 100 stay 120, while 30 become
        // 100.
        reply.dp = run.dp = std::max(run.dp, context->dp_max);
        reply.ap = context->ap;
        reply.ap_max = context->ap_max;
        reply.ap_recover_sec = context->ap_recover_sec;
        reply.ap_next_recover_ts = context->ap_next_recover_ts;
    });

    server.on<GateDungeonRankingRequest>([&game](Player& player, const auto&, GateDungeonRankingResponse& reply) {
        reply.next_time = reply.data_time = game.clock.now();
        // The number also counts stages that have no ranking. With gatekeepers on the first and
        // third stage, the entries are called 1 and 3.
        for (int number = 0; const auto& stage : worldOf(player).dungeon.stages)
            if (const auto ranking = rankingOf(player, stage, ++number)) reply.ranking.entries().push_back(ranking);
    });
}

}  // namespace GameServer
