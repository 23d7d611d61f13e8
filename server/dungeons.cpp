/*
 * Takes a player through timed runs of a dungeon and tallies the damage to a gatekeeper that all
 * players wear down together. beginRun fills the saved Run and calls enterFloor, which lays out
 * the cells; contextOf joins Run with the world's content for a reply, and keep writes back part
 * of what the rules changed in it. Damage is summed both in the player's state and in the game's,
 * and the count of fallen gatekeepers tells whether the two belong together. An end of 0 means no
 * run, so it has to be set before enterFloor.
 */
#include "server/dungeons.h"

#include "game/features/dungeon/times.h"
#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/map.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/stamina.h"

namespace GameServer {

namespace {

// The one that lasts now, or else today's next.
std::optional<Gate::Rules::Opening> presentOpening(const Game& game) {
    // The loop doesn't stop at a match: of several openings that aren't Other, the last in the
    // list is returned, and with none the result is empty.
    const int64_t now = game.clock.now();
    std::optional<Gate::Rules::Opening> found;
    for (const auto& opening :
         Gate::Rules::openings(Ashgrove::Common::Context::master().gd_scheduel, now, Gate::Rules::timeOfDay(now)))
        if (opening.state != Gate::Rules::Opening::State::Other) found = opening;
    return found;
}

}  // namespace

std::shared_ptr<Http::Map::SCGateDungeon> gateDungeon(Player& player) {
    const Gate::Run& run = player.state<Gate::Run>();
    // run refers to the saved state, so after endRun the reply below reads an end of 0 and reports
    // no run. A run that ends at 1000 is already over at 1000.
    if (run.end != 0 && run.end <= player.game->clock.now()) Gate::endRun(player);
    using Gate::Rules::Opening;
    auto opening = presentOpening(*player.game).value_or(Opening());
    if (Gate::isPupil(player) || run.end == Gate::never) opening = {.state = Opening::State::Open};
    return std::make_shared<Http::Map::SCGateDungeon>(Gate::worldOf(player).dungeon.id,
                                                      opening.state == Opening::State::Open, opening.start, opening.end,
                                                      run.end != 0, isStoneStockFull(player), isBoxFull(player));
}

namespace Gate {

const World& worldOf(const Player& player) { return player.game->world<World>("dungeon", player.language); }

// The gatekeeper

static GatekeeperDamage& ownDamage(const Player& player) {
    // A player's record is brought up to date only when it is read. If its count of the fallen
    // differs from the game's, it belongs to an earlier gatekeeper, so sum and isRanked start
    // anew; rankedOn is kept, since enterFloor compares it with today. Reading the state directly
    // could give an outdated sum.
    GatekeeperDamage& own = player.state<GatekeeperDamage>();
    if (const int fallen = player.game->state<GatekeeperDamage>().fallen; own.fallen != fallen)
        own = {.fallen = fallen, .rankedOn = own.rankedOn};
    return own;
}

int64_t ownGatekeeperDamage(const Player& player) { return ownDamage(player).sum; }

int gatekeeperStrength(const Player& player) {
    const World& world = worldOf(player);
    const auto keeper = findEncounter(world.encounters, world.gatekeeper)->waves.at(0).enemies[0];
    return makeDevil(keeper->id, keeper->lv)->hpmx;
}

bool hasGatekeeperFallen(const Player& player) {
    // The sum isn't capped, so the last blow may carry it past the strength.
    return player.game->state<GatekeeperDamage>().sum >= gatekeeperStrength(player);
}

std::vector<std::pair<int64_t, const Player*>> gatekeeperRanking(const Player& player) {
    std::vector<std::pair<int64_t, const Player*>> field;
    for (const auto& rival : worldOf(player).rivals) field.emplace_back(rival.damage, findPlayer(player, rival.player));
    for (const auto& [account, other] : player.game->players)
        if (const int64_t damage = ownGatekeeperDamage(*other); damage > 0) field.emplace_back(damage, other.get());
    // Rivals were put in first and the sort is stable, so they stay ahead at equal damage: with a
    // rival and a player at 500 each, the rival comes first.
    std::ranges::stable_sort(field, std::greater(), &std::pair<int64_t, const Player*>::first);
    return field;
}

static void reward(Player& player, const Array<SCPrize>& prizes, const char* why) {
    for (const SCPrize& prize : prizes) sendPresent(player, prize, reason(player, why));
}

// Everybody gets theirs once, also who has hurt it while it fell.
static void rewardRanks(const Player& anybody) {
    if (!hasGatekeeperFallen(anybody)) return;
    const auto ranking = gatekeeperRanking(anybody);
    for (const auto& [account, player] : anybody.game->players) {
        const auto place = std::ranges::find(ranking, player.get(), &std::pair<int64_t, const Player*>::second);
        GatekeeperDamage& own = ownDamage(*player);
        // ownDamage had to come first, to clear an isRanked left from an earlier gatekeeper. The
        // exchange runs only for those in the ranking, so a player without damage stays unmarked
        // and can still be rewarded if their fight ends later.
        if (place == ranking.end() || std::exchange(own.isRanked, true)) continue;
        own.rankedOn = player->game->clock.today();
        const int rank = int(place - ranking.begin()) + 1;
        for (const auto& band : worldOf(*player).ranking.rank_reward)
            if (band.rank_from <= rank && rank <= band.rank_to) reward(*player, band.rank_reward, "gatekeeper_fallen");
    }
}

bool isGatekeeperThere(const Player& player) {
    // The count of the fallen serves as the gatekeeper's number: a run that noted 4 has its
    // opponent while the game's count is 4, even with no health left, and loses it when enterFloor
    // makes that 5.
    return player.state<Run>().gatekeeper == player.game->state<GatekeeperDamage>().fallen;
}

void hurtGatekeeper(Player& player, int64_t damage) {
    const bool isThere = isGatekeeperThere(player);
    if (damage > 0 && !player.state<Run>().hadHurtIt)
        for (const auto& task : worldOf(player).ranking.task_reward)
            reward(player, task.task_reward, isThere ? "gatekeeper_hurt" : "gatekeeper_gone");
    if (!isThere) return;
    // Both sums have to grow before rewardRanks looks: the game's decides whether the gatekeeper
    // has fallen, the player's own their place in the ranking.
    ownDamage(player).sum += damage;
    player.game->state<GatekeeperDamage>().sum += damage;
    rewardRanks(player);
}

// Runs

bool isPupil(const Player& player) {
    return player.pendingTutorials.contains(Ashgrove::Server::Define::Tutorial::DUNGEON_START);
}

int64_t closingTime(const Player& player) {
    if (isPupil(player)) return never;
    const auto opening = presentOpening(*player.game);
    if (!opening || opening->state != Rules::Opening::State::Open)
        throw Refusal{Code::GATE_DUNGEON_END, "The gate is closed."};
    // An opening with an end of 0 has no closing time. It becomes never, because a run with an end
    // of 0 would count as none.
    return opening->end != 0 ? opening->end : never;
}

Run& runOf(const Player& player) {
    Run& run = player.state<Run>();
    if (run.end == 0) throw Refusal{Code::GATE_DUNGEON_PLAYING_DATA_EMPTY, "You aren't in the dungeon."};
    // An expired run is refused here but not cleared; gateDungeon and beginRun do that.
    if (run.end <= player.game->clock.now()) throw Refusal{Code::GATE_DUNGEON_END, "The gate has closed."};
    return run;
}

static int pointsToday(const Player& player) {
    const World& world = worldOf(player);
    return runsEvent(player, Numbers::EVENT_TYPE_GD_STAMINA_UP) ? world.eventPoints : world.rules.dp_max;
}

void beginRun(Player& player, int floor, int main, int sub) {
    // Clears the old run's party marks, health and cut-off fight before anything of the new one is
    // set.
    endRun(player);
    Run& run = player.state<Run>();
    run.end = closingTime(player);
    run.isTutorial = isPupil(player);
    run.main = main;
    // A party named twice counts once: main 2 and sub 2 become main 2 and sub 0.
    run.sub = sub == main ? 0 : sub;
    run.dp = run.dpAtFirst = pointsToday(player);
    std::set<int64_t> devils;
    for (const int number : {run.main, run.sub}) {
        // Only the second party may be left out. A main of 0 still goes on to ownParty, as no
        // devil has been gathered yet.
        if (number == 0 && !devils.empty()) break;
        auto& party = ownParty(player, number);
        party.is_gd = true;
        const auto members = membersOf(player, party);
        if (members.empty()) throw Refusal{Code::GATE_DUNGEON_SPECIFIED_PARTY_NOT_EXIST, "Nobody is in this party."};
        for (const DevilPointer& devil : members)
            if (!devils.insert(devil->uniq).second)
                throw Refusal{Code::GATE_DUNGEON_PARTY_DESIGNATION_WRONG, "A devil is in both parties."};
    }
    // Paying comes after this, so a floor that is refused costs no AP.
    enterFloor(player, floor);
    const auto dungeon = dungeonOf(player, run.isTutorial, run.end);
    spend(player, Stamina::AP, dungeon->stages[Rules::stageIndex(*dungeon, floor)]->ap);
}

void enterFloor(Player& player, int floor) {
    Run& run = runOf(player);
    if (floor < 1 || floor > Rules::reachedFloor(*dungeonOf(player, run.isTutorial, run.end)))
        throw Refusal{Code::GATE_DUNGEON_INVALID_FLOOR, "You haven't reached this floor."};
    // floorOf looks the floor up by this number, so it is stored first.
    run.floor = floor;
    const World::Floor& drawn = floorOf(player);
    Rules::Plan plan(drawn.plan);
    for (const auto& story : drawn.stories)
        plan.grid.SetUnitFlag(plan.grid.GetMapPosInt(story.x, story.y), Flag::Drama);
    run.words = plan.grid.GetUnitFlag();
    run.pos = plan.start;
    run.dir = drawn.dir;
    // -1, because 0 is a cell. The fields reset here belong to one floor, while hp and dp are left
    // alone and carry over to the next floor of the run.
    run.telling = -1;
    run.healUsed = run.toldOfFall = false;
    run.drops = run.newsTold = 0;
    run.cutOff = {};

    const bool isGuarded = std::ranges::any_of(run.words, [](int64_t word) { return word & Flag::RaidBoss; });
    // This is the state that all players share, so the assignment below brings everybody the next
    // gatekeeper, say from a count of 3 to 4 with a sum of 0. rewardRanks has to run before it,
    // since ownDamage drops the old sums once the count differs. It may also set this player's
    // rankedOn to today, and then the fallen one stays for now.
    GatekeeperDamage& damage = player.game->state<GatekeeperDamage>();
    if (isGuarded && hasGatekeeperFallen(player)) {
        rewardRanks(player);  // others may have felled it
        // The next one comes to whoever hasn't been rewarded for one today.
        if (ownDamage(player).rankedOn != player.game->clock.today()) damage = {.fallen = damage.fallen + 1};
    }
}

void endRun(Player& player) {
    for (auto& party : player.parties) party.is_gd = false;
    player.state<Run>() = {};
}

std::shared_ptr<SCPrize> clearFloor(Player& player) {
    const Run& run = player.state<Run>();
    Progress& progress = player.state<Progress>();
    note(player, Deed::floorCleared, run.floor);
    // Clearing an earlier floor again takes nothing back: with 5 reached, floor 2 gives the
    // greater of 5 and 3.
    progress.reached = std::max(progress.reached, run.floor + 1);
    if (!progress.cleared.insert(run.floor).second) return {};
    for (const auto& stage : worldOf(player).dungeon.stages)
        for (const auto& floor : stage.floors)
            if (floor.num == run.floor) return floor.prize_once;
    return {};
}

// As replies show them

const World::Floor& floorOf(const Player& player) {
    const Run& run = player.state<Run>();
    const auto& floors = worldOf(player).floors;
    const auto found = std::ranges::find(floors, run.isTutorial ? 0 : run.floor, &World::Floor::num);
    if (found == floors.end()) throw Refusal{Code::GATE_DUNGEON_INVALID_FLOOR, "There is no such floor."};
    return *found;
}

// All its ages are equally long. None has an effect in the tutorial dungeon.
std::shared_ptr<SCMoon> moonOf(const Player& player) {
    Array<SCMoonAge> ages;
    for (SCMoonAge age : worldOf(player).moon) {
        if (player.state<Run>().isTutorial) age.eff = {};
        ages.entries().push_back(std::make_shared<SCMoonAge>(age));
    }
    const int full = int(ages.size()) - 1;
    const int64_t length = ages[0]->sec * Clock::second, passed = player.game->clock.now() / length;
    // The moon climbs through the ages and goes down again, a round of 2 * full turns. With 9 ages
    // full is 8: turn 3 gives 3, turn 8 gives 8, turn 11 gives 8 - |8 - 11| = 5, turn 16 gives 0.
    // It takes at least two ages, as full is part of the divisor.
    const auto ageAt = [full](int64_t turn) { return full - std::abs(full - int(turn % (2 * full))); };
    return std::make_shared<SCMoon>(ageAt(passed), full, ageAt(passed + 1), (passed + 1) * length, ages);
}

std::shared_ptr<SCDungeon> dungeonOf(const Player& player, bool isTutorial, int64_t end) {
    const World& world = worldOf(player);
    // Saved and loaded again to get a separate copy, so that the marks set below stay out of the
    // world's content, which other players read too.
    const auto dungeon =
        std::make_shared<SCDungeon>(Saving::load<SCDungeon>(Saving::save(isTutorial ? world.tutorial : world.dungeon)));
    dungeon->end_ts = end != never ? end : 0;
    if (isTutorial) return dungeon;
    const Progress& progress = player.state<Progress>();
    dungeon->cur_floor = progress.reached;
    for (auto& stage : dungeon->stages)
        for (auto& floor : stage.floors) {
            floor.is_cleared = progress.cleared.contains(floor.num);
            floor.is_next = floor.num == progress.reached;
        }
    return dungeon;
}

std::shared_ptr<SCFloorContext> contextOf(const Player& player) {
    const Run& run = player.state<Run>();
    const auto context = std::make_shared<SCFloorContext>(worldOf(player).rules);
    context->map_pos = run.pos;
    context->map_dir = run.dir;
    context->dp = run.dp;
    // A run begun during the event may hold more than the rules' most: with 100 there and 150 at
    // first, 150 is shown, even after the event is over.
    context->dp_max = std::max(context->dp_max, run.dpAtFirst);
    if (run.isTutorial) context->recover_dp_cost = context->heal_makka = 0;
    const StaminaNow ap = stamina(player, Stamina::AP);
    context->ap = ap.points;
    context->ap_max = ap.most;
    context->ap_recover_sec = ap.seconds;
    context->ap_next_recover_ts = ap.next;
    context->makka = player.macca;
    context->heal_used = run.healUsed;
    context->heal_rsc_own = player.cp;
    // To go on costs the same in a battle and after it.
    context->heal_dead = std::make_shared<SCPrize>(cp(Ashgrove::Common::Context::consts().battle_continue_cost));
    context->moon = moonOf(player);
    context->dungeon = dungeonOf(player, run.isTutorial, run.end);
    // The flag is taken out of a copy only. run.words keeps it, so the gatekeeper shows again once
    // the next one has come.
    std::vector<int64_t> words = run.words;
    if (hasGatekeeperFallen(player))
        for (int64_t& word : words) word &= ~Flag::RaidBoss;
    const auto& plan = floorOf(player).plan;
    // The drawing is halved both ways to count cells: 21 characters by 11 rows give 10 by 5.
    context->floor =
        std::make_shared<SCFloor>(run.floor, int(plan[0].size() / 2), int(plan.size() / 2), Array<int64_t>(words));
    context->main_pary = run.main;
    for (const int number : {run.main, run.sub}) {
        if (number == 0) continue;
        const auto& party = ownParty(player, number);
        context->party.entries().push_back(std::make_shared<Http::Party::SCParty>(party));
        for (const DevilPointer& own : membersOf(player, party)) {
            // A copy, so that the health of this run doesn't touch the player's own devil. With
            // 300 of its own and 200 noted in the run, it shows 200.
            const auto devil = context->devils.entries().emplace_back(std::make_shared<Http::Devil::SCDevil>(*own));
            if (run.hp.contains(devil->uniq)) devil->hp = std::min(devil->hp, run.hp.at(devil->uniq));
        }
    }
    context->bat_symb = soulsOf(player);
    return context;
}

std::shared_ptr<SCFloorContext> contextToSend(Player& player) {
    const auto context = contextOf(player);
    player.state<Run>().damageCut = Rules::GetDungeonSkills(*context).reduceDamagePerCent;
    return context;
}

void keep(Run& run, const SCFloorContext& context) {
    // The way back from contextOf, for these three things only. A changed position or cell in the
    // context isn't stored here.
    run.dp = context.dp;
    run.healUsed = context.heal_used;
    for (const auto& devil : context.devils) run.hp[devil.uniq] = devil.hp;
}

const Player& strangerOf(const Player& player) { return *findPlayer(player, worldOf(player).rivals.at(0).player); }

static std::vector<DevilPointer> fallenParty(const Player& player) {
    const Player& stranger = strangerOf(player);
    return membersOf(stranger, leaderParty(stranger));
}

int soulAt(const Player& player, int pos) {
    const auto party = fallenParty(player);
    // The cell number wraps round the party: with 4 members, cell 10 gives 10 % 4 = 2, the third.
    // Nothing is stored, so map and fight agree because both ask here with the same cell.
    return party.at(size_t(pos) % party.size())->id;
}

Encounter soulFight(const Player& player) {
    const World& world = worldOf(player);
    // A copy, so the soul's kind and the added wave don't reach the world's encounter.
    Encounter fight = findEncounter(world.encounters, world.soul).value();
    for (Drop& drop : fight.drops)
        if (drop.type == Numbers::PRIZE_TYPE_DEVIL_SOUL) drop.id = soulAt(player, player.state<Run>().pos);
    auto& enemies = fight.waves.emplace_back().enemies.entries();
    for (const DevilPointer& devil : fallenParty(player)) {
        enemies.push_back(std::make_shared<Http::Battle::SCDevilEnemy>());
        enemies.back()->id = devil->id;
        enemies.back()->lv = devil->lv;
    }
    return fight;
}

Array<SCSocialBattleSymbol> soulsOf(const Player& player) {
    Array<SCSocialBattleSymbol> souls;
    auto& list = souls.entries();
    for (int pos = 0; const int64_t word : player.state<Run>().words) {
        if (word & Flag::SocialBattle) list.push_back(std::make_shared<SCSocialBattleSymbol>(pos, soulAt(player, pos)));
        // Counts cells without a soul too, since soulAt and the symbol need the index in words.
        ++pos;
    }
    return souls;
}

}  // namespace Gate
}  // namespace GameServer
