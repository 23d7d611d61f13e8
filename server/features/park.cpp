/*
 * Runs the park: areas of quests, some of which wait for another quest, with mission prizes that
 * can be won once a season. The areas come from the world data "park", and ParkVisits keeps what a
 * player has seen and earned in the current season. showPark builds the view; fights go through
 * the Quests part, where a source supplies the encounter and endRide handles the result.
 */
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/park/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/map.h"
#include "server/prizes.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

using Http::Park::SCParkArea;
using Http::Quest::SCQuestPark;

struct ParkWorld {
    struct Ride : ListedQuest {
        int level = 0;
        int after = 0;  // the quest that opens it
        std::shared_ptr<SCPrize> mission_prize;
        FIELDS_BEFORE(ListedQuest, level, after, mission_prize)
    };
    struct Area : SCParkArea {
        std::vector<Ride> rides;  // it opens with the first
        FIELDS_BEFORE(SCParkArea, rides)
    };
    // The day number is divided by it, so it must not be 0.
    int days = 1;       // that a season lasts; the next begins at once
    std::string stage;  // of all its fights
    std::vector<Area> areas;
    FIELDS(days, stage, areas)
};

struct ParkVisits {
    static constexpr const char* savedAs = "park";
    int season = 0;
    std::set<int> areasSeen;
    std::set<int> missionsDone;  // by their quests
    FIELDS(season, areasSeen, missionsDone)
};

const ParkWorld& parkOf(const Player& player) { return player.game->world<ParkWorld>("park", player.language); }

// In each season the areas open anew and the missions pay again.
ParkVisits& visitsThisSeason(Player& player) {
    ParkVisits& visits = player.state<ParkVisits>();
    // With seven days, days 14 to 20 are season 2 and day 21 begins season 3, which drops the old
    // marks.
    const int season = player.game->clock.today() / parkOf(player).days;
    if (visits.season != season) visits = {season, {}, {}};
    return visits;
}

// None for a quest that isn't the park's.
const ParkWorld::Ride* findRide(const Player& player, int quest) {
    for (const auto& area : parkOf(player).areas)
        for (const auto& ride : area.rides)
            if (ride.id == quest) return &ride;
    return nullptr;
}

bool isRideOpen(const Player& player, const ParkWorld::Ride& ride) {
    return !player.locks.contains(Ashgrove::Server::Define::LockMenu::TOWER) &&
           (ride.after == 0 || player.clearedQuests.contains(ride.after));
}

std::shared_ptr<SCQuestPark> parkQuestOf(const Player& player, const ParkWorld::Ride& ride) {
    const auto quest = std::make_shared<SCQuestPark>();
    describe(*quest, player, ride, Ashgrove::Server::Define::Game::QUEST_CATEGORY_TOWER, isRideOpen(player, ride));
    quest->level = ride.level;
    // A ride needs at least one drop here and one wave below: at(0) throws without a drop, and
    // back() on an empty list is undefined.
    quest->clear_reward = std::make_shared<SCPrize>(ride.drops.at(0));
    quest->park_mis = ride.twr_msn;
    // The marks are read as they are, without a look at the season, so the caller must have gone
    // through visitsThisSeason first, as showPark does.
    if (ride.mission_prize)
        quest->park_rwrd = std::make_shared<Http::Quest::SCMissionReward>(
            player.state<ParkVisits>().missionsDone.contains(ride.id), ride.mission_prize);
    // Bosses are looked for in the last wave alone; with several of them the last one is shown.
    for (const auto& enemy : ride.waves.back().enemies)
        if (enemy.enemy_type == Ashgrove::Server::Define::Game::ENEMY_TYPE_BOSS)
            quest->devil = inShort(*makeDevil(enemy.id, enemy.lv));
    return quest;
}

void showPark(Player& player, const Http::Park::ParkRequest&, Http::Park::ParkResponse& reply) {
    const Clock& clock = player.game->clock;
    const int days = parkOf(player).days;
    ParkVisits& visits = visitsThisSeason(player);
    // On day 15 of seven-day seasons 15 % 7 is 1, so five days are added to tomorrow, day 16. That
    // gives day 21, the start of the next season.
    reply.end_time = clock.tomorrow() + (days - 1 - clock.today() % days) * Clock::day;
    reply.igt = igt(player, {Ashgrove::Server::Define::Tutorial::INGAME_TOWER});
    for (const auto& plan : parkOf(player).areas) {
        // Copied as a plain SCParkArea, so the rides stay out of the reply and are described as
        // quests instead.
        const auto area = reply.areas.entries().emplace_back(std::make_shared<SCParkArea>(plan));
        for (const auto& ride : plan.rides) area->quests.entries().push_back(parkQuestOf(player, ride));
        area->is_open = area->quests[0]->is_opn;
        // The order matters: a closed area isn't put in areasSeen, so it is still new when it
        // opens. If several are new at once, open_area names the last.
        area->is_new = area->is_open && visits.areasSeen.insert(area->id).second;
        if (area->is_new) reply.open_area = area->id;
    }
}

void endRide(Player& player, const Encounter& quest, const Http::Battle::BattleResultRequest& request,
             Http::Battle::BattleResultResponse& reply) {
    const auto* ride = findRide(player, quest.id);
    if (!ride || request.result != Ashgrove::Server::Define::Game::BATTLE_RESULT_WIN) return;
    note(player, "park quest cleared", ride->id);
    // The insert comes last, so a mission is marked as done only when it was met and has a prize.
    // A second success in the same season finds the mark and gives no mission prize.
    if (request.mission_result == 1 && ride->mission_prize &&
        visitsThisSeason(player).missionsDone.insert(ride->id).second)
        give(player, *(reply.mission_prize = ride->mission_prize));
}

}  // namespace

void addPark(Server& server, Game& game) {
    namespace Code = Ashgrove::Server::Define::ResCode;
    game.part<Quests>().sources.push_back([](Player& player, int quest) -> std::optional<Encounter> {
        const auto* ride = findRide(player, quest);
        // An empty answer says that the quest isn't the park's, while a ride that is still closed
        // refuses the start outright.
        if (!ride) return {};
        if (!isRideOpen(player, *ride)) throw Refusal{Code::BATTLE_START_ERROR, "This quest isn't open yet."};
        Encounter fight = *ride;
        fight.stage = parkOf(player).stage;
        return fight;
    });
    game.part<Quests>().onEnded.push_back(endRide);

    server.on<Http::Park::ParkRequest>(showPark);
    server.on<Http::Park::ParkRankingRequest>([](Player& player, const auto& request, auto& reply) {
        const auto* ride = findRide(player, request.quest_id);
        if (!ride) throw Refusal{Code::DATA_NOT_EXIST, "There is no such quest."};
        reply.ranking = favourites(player, *ride);
    });
}

}  // namespace GameServer
