/*
 * Runs the battles of a dungeon run. On entry the flags of the party's cell decide which encounter
 * is met, the moon's age may alter it, and the devils start with the HP they have in the run. The
 * result writes HP, flags and rewards back into the Run, from which the next entry and the
 * client's context are made. The damage to the gatekeeper is a sum in the game's state that all
 * players share. A fight broken off is kept in the Run at login, and the next entry on the same
 * cell takes it up again.
 */
#include "game/features/dungeon/times.h"
#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/prizes.h"
#include "server/profile.h"

namespace GameServer {

using namespace Http::Battle;

namespace Gate {
namespace {

// The strength means something else for each effect: a percentage for experience and macca, a
// number of items for magnetite. An effect not listed here changes nothing.
void shineOn(Encounter& encounter, const SCMoonEffect& moonlight) {
    namespace Item = Ashgrove::Server::Define::Item;
    using Http::Result::SCItemTag;
    const int strength = moonlight.eff_param;
    switch (moonlight.eff_id) {
        case Numbers::GATE_DUNGEON_MOON_EFFECT_EXP_UP:
            encounter.expPercent += strength;
            break;
        case Numbers::GATE_DUNGEON_MOON_EFFECT_MACCA_UP:
            // In whole numbers, rounded down: 255 macca at a strength of 30 gain 76 and become
            // 331.
            encounter.macca += encounter.macca * strength / 100;
            break;
        case Numbers::GATE_DUNGEON_MOON_EFFECT_MAG_UP:
            encounter.drops.push_back({item(Item::MAGNETITE, strength), 100, SCItemTag::MoonAge});
            break;
        case Numbers::GATE_DUNGEON_MOON_EFFECT_BONUS_DROP:
            encounter.drops.push_back({item(Item::EXP_MATERIAL_1, 1), strength, SCItemTag::MoonAge});
            break;
    }
}

// What waits on the party's cell. The tutorial's stories place their battles themselves.
Encounter encounterHere(const Player& player, const Run& run) {
    // A fight that was cut off goes on with the enemies that were left, and returns here so that
    // the moon isn't applied to it a second time. It counts only on its own cell, which is why the
    // id is set to the position below.
    if (!run.cutOff.waves.empty() && run.cutOff.id == run.pos) return run.cutOff;
    const World& world = worldOf(player);
    const World::Floor& floor = floorOf(player);
    if (!run.isTutorial && !run.has(Flag::Battle | Flag::BossRoom | Flag::RaidBoss | Flag::SocialBattle))
        throw Refusal{Code::BATTLE_START_ERROR, "There is no battle here."};
    const int drawn = floor.battles.at(size_t(player.game->roll(int(floor.battles.size()))));
    // The gatekeeper goes before the floor's boss, and the boss before the drawn battle. A social
    // battle on the cell overrides all three in the next line.
    const int own = run.has(Flag::RaidBoss) ? world.gatekeeper : run.has(Flag::BossRoom) ? floor.boss : drawn;
    Encounter encounter = run.has(Flag::SocialBattle) ? soulFight(player) : *findEncounter(world.encounters, own);
    encounter.id = run.pos;
    if (const auto* moonlight = Rules::effectOf(*Rules::currentAge(*moonOf(player)))) shineOn(encounter, *moonlight);
    return encounter;
}

void enter(Player& player, const GateDungeonBattleEntryRequest& request, BattleEntryResponse& reply) {
    Run& run = runOf(player);
    // The client may lead with the second party. With main 1 and sub 2, a request for 2 swaps
    // them, and the check below then passes. A sub of 0 means that there is no second party.
    if (run.sub != 0 && request.main == run.sub) std::swap(run.main, run.sub);
    if (request.pos != run.pos || request.main != run.main)
        throw Refusal{Code::BATTLE_START_ERROR, "This party isn't there."};
    if (run.has(Flag::RaidBoss) && hasGatekeeperFallen(player))
        throw Refusal{Code::GATE_DUNGEON_GATEKEEPER_NOT_EXIST, "Others have defeated it."};
    enterBattle(player, Fight::Dungeon, encounterHere(player, run), run.main, run.sub, reply);
    const auto context = contextOf(player);
    // enterBattle has filled in the parties already. Their HP is replaced here by what earlier
    // fights of the run have left.
    for (auto& party : reply.parties)
        for (SCDevilPlayer& devil : party.devils) devil.hp = Rules::findDevil(*context, devil.uniq)->hp;
    if (!run.has(Flag::RaidBoss)) return;
    run.gatekeeper = player.game->state<GatekeeperDamage>().fallen;
    SCDevilEnemy& keeper = *reply.enemies[0];
    // With 100000 at most and 30000 dealt so far, it starts at 70000.
    keeper.hp = keeper.hpmx - int(player.game->state<GatekeeperDamage>().sum);  // everybody fights the same one
    reply.totalGkDamage = ownGatekeeperDamage(player);
    run.hadHurtIt = reply.totalGkDamage > 0;
}

void finish(Player& player, const GateDungeonBattleResultRequest& request, GateDungeonBattleResultResponse& reply) {
    Run& run = player.state<Run>();  // the gate may have closed meanwhile
    if (run.end == 0) throw Refusal{Code::GATE_DUNGEON_END, "The run is over."};
    const bool isWon = request.result == Numbers::BATTLE_RESULT_WIN;
    takeReport(player, request.item_use, request.an_info);
    noteAssists(player, request.assist);
    addBonuses(player, isWon, reply);
    reply.reward = finishBattle(player, Fight::Dungeon, isWon);
    // The client reports the damage, so a negative number counts as 0 and a huge one is cut to
    // what fits 32 bits.
    if (run.has(Flag::RaidBoss)) hurtGatekeeper(player, std::clamp<int64_t>(request.damage, 0, INT32_MAX));
    if (request.result == Numbers::BATTLE_RESULT_WITHDRAW)
        run.dp = std::max(0, run.dp - Ashgrove::Common::Context::consts().dungeon_withdraw_cost);
    Array<SCDevilHP> left;
    ZORNFW::Common::Json::Reader(request.dvhp_info).read(left);
    // Units that the player doesn't own are passed over, and HP below 0 is stored as 0.
    for (const SCDevilHP& unit : left)
        if (findDevil(player, unit.uniq)) run.hp[unit.uniq] = std::max(unit.hp, 0);

    run.telling = -1;
    // The fight is over, so a later one on this cell must not bring its enemies back.
    run.cutOff = {};
    int64_t& word = run.words[size_t(run.pos)];
    if (isWon && run.has(Flag::BossRoom)) {
        word |= Flag::Stairs;
        if (const auto prize = clearFloor(player)) reply.floor_reward = std::make_shared<SCPrize>(give(player, *prize));
    }
    // Ordinary and social battles are gone whatever the outcome. A boss or gatekeeper leaves the
    // cell only when beaten, so it can be tried again after a defeat.
    word &= ~(Flag::Battle | Flag::SocialBattle | (isWon ? Flag::BossRoom | Flag::RaidBoss : 0));
    reply.ctx = contextToSend(player);
    reply.ctx->battle_avoid = 3;
    // Taken last, so that it includes the prize for the floor, which is given after finishBattle
    // has made the reward.
    reply.reward->usr = usr(player);
}

// The client was closed in the middle of a fight. It waits for the party with those who are still there, and gives back
// what was paid since the last of them was talked round.
void cutOffFight(Player& player) {
    Fight& fight = player.state<Fight>();
    if (fight.kind != Fight::Dungeon) return;
    for (const SCPrize& price : std::exchange(fight.paid, {})) give(player, price);
    Run& run = player.state<Run>();
    auto& waves = fight.encounter.waves;
    std::erase_if(waves, [](const Wave& wave) { return wave.enemies.empty(); });
    // Everyone was talked round before the client closed, so nobody is left to fight. In a run
    // that is still on, this counts as a victory.
    if (waves.empty() && run.end != 0) {
        finishBattle(player, Fight::Dungeon, true);
        run.words[size_t(run.pos)] &= ~Flag::Battle;
    }
    // Emptying the Fight keeps the next login from handling it again. An encounter without waves
    // may be stored here too, and encounterHere ignores it.
    run.cutOff = std::exchange(fight, {}).encounter;
}

}  // namespace
}  // namespace Gate

void addBattleInDungeon(Server& server, Game& game) {
    game.onLogin.push_back(Gate::cutOffFight);
    server.on<GateDungeonBattleEntryRequest>(Gate::enter);
    server.on<GateDungeonBattleResultRequest>(Gate::finish);
    server.on<GateKeeperSupportDamageRequest>(
        [&game](Player& player, const auto&, GateKeeperSupportDamageResponse& reply) {
            fightOf(player, Fight::Dungeon);
            reply = Gate::worldOf(player).supporters;
            // The supporters' damage goes into the same sum from which enter works out the
            // gatekeeper's HP, so it weakens it for everybody.
            if (Gate::isGatekeeperThere(player)) game.state<Gate::GatekeeperDamage>().sum += reply.damage;
        });
}

}  // namespace GameServer
