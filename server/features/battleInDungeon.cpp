#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"

namespace GameServer {

using namespace Http::Battle;
namespace Code = Ashgrove::Server::Define::ResCode;
namespace Numbers = Ashgrove::Server::Define::Game;

namespace {

struct DungeonBattles {
    std::vector<Encounter> cells;
    GateKeeperSupportDamageResponse supporters;
    FIELDS(cells, supporters)
};

struct Wounds {
    static constexpr const char* savedAs = "dungeon wounds";
    std::map<int64_t, int> hp;  // that the devils have left
    FIELDS(hp)
};

// What has been done to the gatekeeper: by one player, and in the game's state by all.
struct GatekeeperDamage {
    static constexpr const char* savedAs = "gatekeeper damage";
    int64_t sum = 0;
    FIELDS(sum)
};

// Who was hurt still is, until nobody is left; then the next run begins.
void keepWounds(Wounds& wounds, const Array<SCParty>& parties) {
    const auto left = [&](const SCDevilPlayer& devil) {
        return wounds.hp.contains(devil.uniq) ? std::min(wounds.hp.at(devil.uniq), devil.hpmx) : devil.hpmx;
    };
    if (std::ranges::none_of(parties, [&](const SCParty& party) { return std::ranges::any_of(party.devils, left); }))
        wounds.hp.clear();
    for (SCParty& party : parties)
        for (SCDevilPlayer& devil : party.devils) devil.hp = left(devil);
}

}  // namespace

void addBattleInDungeon(Server& server, Game& game) {
    const auto battles = [&game](const Player& player) -> const DungeonBattles& {
        return game.world<DungeonBattles>("battles", player.language);
    };

    server.on<GateDungeonBattleEntryRequest>(
        [&game, battles](Player& player, const GateDungeonBattleEntryRequest& request, BattleEntryResponse& reply) {
            const auto cell = findEncounter(battles(player).cells, request.pos);
            if (!cell) throw Refusal{Code::BATTLE_START_ERROR, "There is no such battle."};
            enterBattle(player, Fight::Dungeon, *cell, request.main, request.sub, reply);
            keepWounds(player.state<Wounds>(), reply.parties);
            // Everybody fights the same gatekeeper. When it has fallen, the next one comes.
            int64_t &all = game.state<GatekeeperDamage>().sum, &own = player.state<GatekeeperDamage>().sum;
            for (SCDevilEnemy& enemy : reply.enemies) {
                if (enemy.enemy_type != Numbers::ENEMY_TYPE_GATE_KEEPER) continue;
                if (all >= enemy.hpmx) all = own = 0;
                enemy.hp = enemy.hpmx - int(all);
                reply.totalGkDamage = own;
            }
        });

    server.on<GateDungeonBattleResultRequest>(
        [&game](Player& player, const GateDungeonBattleResultRequest& request, GateDungeonBattleResultResponse& reply) {
            reply.ctx = std::make_shared<Http::Dungeon::SCFloorContext>();
            reply.ctx->map_pos = fightOf(player).encounter.id;
            takeReport(player, request.item_use, request.an_info);
            reply.reward = finishBattle(player, Fight::Dungeon, request.result == Numbers::BATTLE_RESULT_WIN);
            addBonuses(player, reply);
            const int64_t damage = std::clamp<int64_t>(request.damage, 0, INT32_MAX);
            player.state<GatekeeperDamage>().sum += damage;
            game.state<GatekeeperDamage>().sum += damage;

            reply.ctx->dungeon = std::make_shared<Http::Dungeon::SCDungeon>();
            reply.ctx->devils = reply.reward->dvl;
            Array<SCDevilHP> left;
            ZORNFW::Common::Json::Reader(request.dvhp_info).read(left);
            for (const SCDevilHP& unit : left)
                for (Http::Devil::SCDevil& devil : reply.ctx->devils)
                    if (devil.uniq == unit.uniq)
                        player.state<Wounds>().hp[devil.uniq] = devil.hp = std::clamp(unit.hp, 0, devil.hpmx);
        });

    server.on<GateKeeperSupportDamageRequest>(
        [&game, battles](Player& player, const auto&, GateKeeperSupportDamageResponse& reply) {
            fightOf(player, Fight::Dungeon);
            reply = battles(player).supporters;
            game.state<GatekeeperDamage>().sum += reply.damage;
        });
}

}  // namespace GameServer
