#include "game/common/context/master.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/pvp/records.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/people.h"
#include "server/profile.h"
#include "server/stamina.h"

namespace GameServer {

using namespace Http::Battle;
namespace Code = Ashgrove::Server::Define::ResCode;
namespace Numbers = Ashgrove::Server::Define::Game;

namespace {

struct Standing {
    static constexpr const char* savedAs = "arena standing";
    int points = 100;
    std::shared_ptr<Http::User::SCUser> opponent;
    FIELDS(points, opponent)
};

int tierOf(int points) {
    int reached = 1;
    for (const auto& tier : Ashgrove::Common::Context::master().pvpTier)
        if (tier.need_point <= points) reached = tier.id;
    return reached;
}

Encounter defenceOf(const Player& opponent, bool isRival) {
    Encounter encounter;
    encounter.id = opponent.id;
    encounter.battle_type = isRival ? Numbers::BATTLE_TYPE_PVP_RIVAL : Numbers::BATTLE_TYPE_PVP;
    encounter.has_items = false;
    encounter.exp = 40;
    encounter.tutorials = {Ashgrove::Server::Define::Tutorial::INGAME_ARENA_BATTLE};
    auto& enemies = encounter.waves.emplace_back().enemies.entries();
    for (const DevilPointer& devil : membersOf(opponent, opponent.defence)) {
        SCDevilEnemy& enemy = *enemies.emplace_back(std::make_shared<SCDevilEnemy>());
        static_cast<Http::Devil::SCDevil&>(enemy) = *devil;
        enemy.ai_type = 1;
    }
    if (enemies.empty()) throw Refusal{Code::PVP_NOT_FIND_ENEMY_PARTY, "Nobody defends them."};
    return encounter;
}

}  // namespace

// Against another player's defence. A rival is the made-up player of that number.
void addBattleInArena(Server& server, Game&) {
    server.on<PvpBattleEntryRequest>(
        [](Player& player, const PvpBattleEntryRequest& request, BattleEntryResponse& reply) {
            const bool isRival = request.rival_id != 0;
            const Player* opponent = findPlayer(player, isRival ? request.rival_id : request.user_id);
            if (!opponent || opponent == &player) throw Refusal{Code::PVP_NO_OPPONENT, "There is no such opponent."};
            spend(player, Stamina::PP, 1);
            enterBattle(player, Fight::Arena, defenceOf(*opponent, isRival), request.main, 0, reply);
            reply.enemy_user = player.state<Standing>().opponent = usr(*opponent);
            if (isRival) reply.enemy_user->usr_id = 0;
        });

    server.on<PvpBattleResultRequest>(
        [](Player& player, const PvpBattleResultRequest& request, PvpBattleResultResponse& reply) {
            const bool isWon = request.result == Numbers::BATTLE_RESULT_WIN;
            takeReport(player, request.item_use, request.an_info);
            reply.reward = finishBattle(player, Fight::Arena, isWon);
            note(player, Deed::arenaFought);
            if (isWon) note(player, Deed::arenaWon);

            Standing& standing = player.state<Standing>();
            const int before = std::exchange(standing.points, std::max(standing.points + (isWon ? 20 : -10), 0));
            reply.pvp = std::make_shared<SCPvp>(tierOf(before), tierOf(standing.points), before, standing.points);
            reply.enemy_user = std::exchange(standing.opponent, nullptr);
        });
}

}  // namespace GameServer
