#include <algorithm>

#include "framework/common/server/ResCode.h"
#include "game/common/context/master.h"
#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/tutorial/messages.h"
#include "server/Battle.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;
using namespace Ashgrove::Http::Battle;
using namespace Ashgrove::Server::Define::Game;
namespace Code = Ashgrove::Server::Define::ResCode;

namespace {

constexpr int victory = 1;

Battle& battleOf(const Player& player) {
    if (!player.state<Fighting>().battle) throw Refusal{Code::BATTLE_ERROR, "You aren't in a battle."};
    return *player.state<Fighting>().battle;
}

}  // namespace

void addBattle(Server& server, Game& game) {
    const auto markStories = [](const Player& player, BattleNextResponse& wave) {
        wave.is_read_before = player.knownStories.contains(wave.drama_before);
        wave.is_read_after = player.knownStories.contains(wave.drama_after);
    };

    server.on<BattleEntryRequest>(
        [&game, markStories](Player& player, const BattleEntryRequest& request, BattleEntryResponse& reply) {
            player.state<Fighting>().battle =
                std::make_shared<Battle>(game, player, &Plans::quests, request.stage, request.main, request.sub);
            reply = *player.state<Fighting>().battle->plan->entry;
            if (request.helper != 0) reply.helper = player.state<Fighting>().battle->plans.helper;
            markStories(player, reply);
        });
    server.on<GateDungeonBattleEntryRequest>(
        [&](Player& player, const GateDungeonBattleEntryRequest& request, BattleEntryResponse& reply) {
            const auto battle =
                std::make_shared<Battle>(game, player, &Plans::cells, request.pos, request.main, request.sub);
            // Who was hurt still is, until nobody is left; then the next run begins.
            bool isAnybodyLeft = false;
            for (SCParty& party : battle->parties)
                for (SCDevilPlayer& devil : party.devils) {
                    const auto left = player.state<Fighting>().dungeonHp.find(devil.uniq);
                    if (left != player.state<Fighting>().dungeonHp.end()) devil.hp = std::min(left->second, devil.hpmx);
                    isAnybodyLeft |= devil.hp > 0;
                }
            if (!isAnybodyLeft) {
                player.state<Fighting>().dungeonHp.clear();
                for (SCParty& party : battle->parties)
                    for (SCDevilPlayer& devil : party.devils) devil.hp = devil.hpmx;
            }
            // Everybody fights the same gatekeeper. When it has fallen, the next one comes.
            for (SCDevilEnemy& enemy : battle->enemies()) {
                if (enemy.enemy_type != ENEMY_TYPE_GATE_KEEPER) continue;
                if (game.state<Gatekeeper>().damage >= enemy.hpmx)
                    game.state<Gatekeeper>().damage = player.state<Fighting>().gatekeeperDamage = 0;
                enemy.hp = enemy.hpmx - int(game.state<Gatekeeper>().damage);
                battle->plan->entry->totalGkDamage = player.state<Fighting>().gatekeeperDamage;
            }
            player.state<Fighting>().battle = battle;
            reply = *battle->plan->entry;
        });
    server.on<PvpBattleEntryRequest>(
        [&](Player& player, const PvpBattleEntryRequest& request, BattleEntryResponse& reply) {
            const bool isRival = request.rival_id != 0;
            player.state<Fighting>().battle =
                std::make_shared<Battle>(game, player, isRival ? &Plans::rivals : &Plans::arena,
                                         isRival ? request.rival_id : request.user_id, request.main, 0);
            reply = *player.state<Fighting>().battle->plan->entry;
            reply.enemy_user = player.state<Fighting>().battle->plan->user;
        });

    // The first battle ends the tutorial in this world.
    server.on<Tutorial::TutorialBattleEntryRequest>(
        [&](Player& player, const Tutorial::TutorialBattleEntryRequest&, BattleEntryResponse& reply) {
            player.state<Fighting>().battle = std::make_shared<Battle>(game, player, &Plans::tutorial, 0, 1, 0);
            player.tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
            reply = *player.state<Fighting>().battle->plan->entry;
        });

    server.on<BattleNextRequest>(
        [markStories](Player& player, const BattleNextRequest& request, BattleNextResponse& reply) {
            Battle& battle = battleOf(player);
            if (request.stage != battle.plan->id) throw Refusal{Code::BATTLE_ERROR, "This isn't your battle."};
            reply = battle.next(request.wave, request.item_use);
            reply.assist_target = battle.plans.friend_;
            if (battle.wave == 2) reply.assist_queue = {battle.plans.assists[0]};
            markStories(player, reply);
        });
    server.on<Tutorial::TutorialBattleNextRequest>(
        [](Player& player, const Tutorial::TutorialBattleNextRequest& request, BattleNextResponse& reply) {
            reply = battleOf(player).next(request.wave, {});
        });

    server.on<BattleResultRequest>(
        [&](Player& player, const BattleResultRequest& request, BattleResultResponse& reply) {
            const bool isWon = request.result == victory;
            reply.reward = battleOf(player).reward(game, player, isWon);
            const int quest = std::exchange(player.state<Fighting>().battle, nullptr)->plan->id;
            reply.is_first = isWon && player.clearedQuests.insert(quest).second;
            if (!reply.is_first) return;
            reply.first_prize = std::make_shared<Prize::SCPrize>();
            reply.first_prize->type = PRIZE_TYPE_CP;
            reply.first_prize->num = 10;
            player.cp += reply.first_prize->num;
        });
    server.on<GateDungeonBattleResultRequest>(
        [&](Player& player, const GateDungeonBattleResultRequest& request, GateDungeonBattleResultResponse& reply) {
            reply.reward = battleOf(player).reward(game, player, request.result == victory);
            const auto battle = std::exchange(player.state<Fighting>().battle, nullptr);
            const int64_t damage = std::max<int64_t>(request.damage, 0);
            player.state<Fighting>().gatekeeperDamage += damage;
            game.state<Gatekeeper>().damage += damage;

            reply.ctx = std::make_shared<Dungeon::SCFloorContext>();
            reply.ctx->map_pos = battle->plan->id;
            reply.ctx->dungeon = std::make_shared<Dungeon::SCDungeon>();
            reply.ctx->devils = reply.reward->dvl;
            Array<SCDevilHP> left;
            ZORNFW::Common::Json::Reader(request.dvhp_info).read(left);
            for (const SCDevilHP& unit : left)
                for (Devil::SCDevil& devil : reply.ctx->devils)
                    if (devil.uniq == unit.uniq)
                        player.state<Fighting>().dungeonHp[devil.uniq] = devil.hp = std::clamp(unit.hp, 0, devil.hpmx);
        });
    server.on<PvpBattleResultRequest>([&](Player& player, const PvpBattleResultRequest& request,
                                          PvpBattleResultResponse& reply) {
        constexpr int pointsPerTier = 200;
        const bool isWon = request.result == victory;
        reply.reward = battleOf(player).reward(game, player, isWon);
        reply.enemy_user = std::exchange(player.state<Fighting>().battle, nullptr)->plan->user;
        reply.pvp = std::make_shared<SCPvp>();
        reply.pvp->tier_before = 1 + player.state<Fighting>().arenaPoints / pointsPerTier;
        reply.pvp->ranking_point_before = player.state<Fighting>().arenaPoints;
        player.state<Fighting>().arenaPoints = std::max(player.state<Fighting>().arenaPoints + (isWon ? 20 : -10), 0);
        reply.pvp->tier_after = 1 + player.state<Fighting>().arenaPoints / pointsPerTier;
        reply.pvp->ranking_point_after = player.state<Fighting>().arenaPoints;
    });

    server.on<BattleContinueRequest>([&](Player& player, const BattleContinueRequest&, BattleContinueResponse& reply) {
        const int cost = Ashgrove::Common::Context::consts().battle_continue_cost;
        battleOf(player);
        if (player.cp < cost) throw Refusal{ZORNFW::Common::Server::ResCode::CP_LESS, "You don't have enough CP."};
        reply.cp_num = player.cp -= cost;
    });

    server.on<BattleTalkRequest>([&](Player& player, const BattleTalkRequest& request, BattleTalkResponse& reply) {
        reply = battleOf(player).talk(player, request);
    });

    server.on<BattleAssistAddRequest>(
        [](Player& player, const BattleAssistAddRequest&, BattleAssistAddResponse& reply) {
            reply.assist_queue = battleOf(player).plans.assists;
        });
    server.on<BattleAssistSelectRequest>(
        [](Player& player, const BattleAssistSelectRequest&, BattleAssistSelectResponse& reply) {
            reply.assist_prizes = battleOf(player).plans.assist_prizes;
            reply.yell_fame = 1;
            reply.assist_fame = 5;
        });
    server.on<BattleAssistSendRequest>(
        [](Player& player, const BattleAssistSendRequest& request, BattleAssistSendResponse& reply) {
            const Battle& battle = battleOf(player);
            if (request.type == BATTLE_ASSIST_ACTION_TYPE_YEAL) {
                reply.fame = 1;
                return;
            }
            const auto isOwn = [&](const SCParty& party) {
                return std::any_of(party.devils.begin(), party.devils.end(),
                                   [&](const auto& devil) { return devil.uniq == request.card; });
            };
            if (request.type != BATTLE_ASSIST_ACTION_TYPE_SKILL ||
                std::none_of(battle.parties.begin(), battle.parties.end(), isOwn))
                throw Refusal{Code::BATTLE_ASSIST_INCORRECT_DESIGNATION, "This devil can't help."};
            reply.fame = 5;
            for (const SCAssistPrize& prize : battle.plans.assist_prizes)
                reply.prizes.entries().push_back(std::make_shared<Item::SCItem>(prize.id, prize.num));
        });
    server.on<BattleAssistThankRequest>(
        [](Player& player, const BattleAssistThankRequest&, BattleAssistThankResponse& reply) {
            battleOf(player);
            reply.fame = 1;
        });
    server.on<GateKeeperSupportDamageRequest>(
        [&](Player& player, const GateKeeperSupportDamageRequest&, GateKeeperSupportDamageResponse& reply) {
            reply = *battleOf(player).plans.supporters;
            game.state<Gatekeeper>().damage += reply.damage;
        });
}

}  // namespace GameServer
