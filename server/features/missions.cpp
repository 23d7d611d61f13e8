#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/mission/records.h"
#include "game/http/society/messages.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/facilities.h"
#include "server/home.h"
#include "server/prizes.h"
#include "server/society.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

using Http::Society::SCSocietyMission;

struct MissionWorld {
    struct Goal : SCSocietyMission {
        std::string deed;        // that is counted
        std::string drama_path;  // that follows its prize
        int lock = 0;            // LockMenu::...; an order comes when this is open
        FIELDS_BEFORE(SCSocietyMission, deed, drama_path, lock)
    };
    std::vector<Goal> orders;  // one after the other; each pays as soon as it is carried out
    std::vector<Goal> missions;
    FIELDS(orders, missions)
};

struct MissionLog {
    static constexpr const char* savedAs = "missions";
    int ordersDone = 0;
    int ordersUntold = 0;           // of these, the last: the next reply tells of them
    int ordersAnnounced = 0;        // also the present one
    std::map<int, int> receivedOn;  // the day, by the mission's id
    int day = 0;
    std::map<std::string, int> deedsThatDay;
    FIELDS(ordersDone, ordersUntold, ordersAnnounced, receivedOn, day, deedsThatDay)
};

const MissionWorld& missionWorldOf(const Player& player) {
    return player.game->world<MissionWorld>("missions", player.language);
}

// None when all are done, and while the next one's feature isn't open. One that a lesson explains comes with that.
const MissionWorld::Goal* currentOrder(const Player& player) {
    const auto& orders = missionWorldOf(player).orders;
    const MissionLog& log = player.state<MissionLog>();
    if (size_t(log.ordersDone) >= orders.size()) return nullptr;
    const auto& order = orders[size_t(log.ordersDone)];
    const bool isKnown = log.ordersAnnounced > log.ordersDone;
    const bool waits = order.deed == Deed::facilityRaised && !isKnown && isAltarLessonPutOff(player);
    return waits || player.locks.contains(order.lock) ? nullptr : &order;
}

SCSocietyMission progressOf(const Player& player, const MissionWorld::Goal& goal) {
    const MissionLog& log = player.state<MissionLog>();
    const Clock& clock = player.game->clock;
    SCSocietyMission mission = goal;
    const auto received = log.receivedOn.find(goal.id);
    mission.is_received = received != log.receivedOn.end();
    mission.now_step = tally(player, goal.deed);
    if (goal.type == Http::Society::TYPE_DAILY) {
        mission.is_received = mission.is_received && received->second == clock.today();
        const auto done = log.deedsThatDay.find(goal.deed);
        mission.now_step = log.day == clock.today() && done != log.deedsThatDay.end() ? done->second : 0;
        mission.end_ts = clock.tomorrow();
    }
    mission.is_clear = !mission.is_received && mission.now_step >= goal.end_step;
    return mission;
}

// The present order and those before it; then the missions whose prize waits, the open ones, and the rest.
Array<SCSocietyMission> missionsOf(const Player& player) {
    std::vector<std::shared_ptr<SCSocietyMission>> list;
    const std::span orders(missionWorldOf(player).orders);
    // There were more when some players carried them out.
    for (const auto& order : orders.first(std::min(orders.size(), size_t(player.state<MissionLog>().ordersDone)))) {
        const auto mission = std::make_shared<SCSocietyMission>(order);
        mission->is_received = true;
        mission->now_step = mission->end_step;
        list.insert(list.begin(), mission);
    }
    if (const auto* current = currentOrder(player)) {
        const auto mission = std::make_shared<SCSocietyMission>(*current);
        mission->is_new = true;
        mission->now_step = tally(player, current->deed);
        list.insert(list.begin(), mission);
    }
    if (!player.locks.contains(Ashgrove::Server::Define::LockMenu::MISSION))
        for (const auto& goal : missionWorldOf(player).missions)
            list.push_back(std::make_shared<SCSocietyMission>(progressOf(player, goal)));
    std::ranges::stable_sort(list, {}, [](const auto& one) { return std::pair(one->is_received, !one->is_clear); });
    return Array<SCSocietyMission>(list);
}

void payFor(Player& player, const SCSocietyMission& mission) {
    for (const SCPrize& prize : mission.prizes) give(player, prize);
}

// With the deed itself, so that the balances in the same reply have the prizes.
void settleOrders(Player& player) {
    MissionLog& log = player.state<MissionLog>();
    while (const auto* order = currentOrder(player)) {
        if (tally(player, order->deed) < order->end_step) return;
        ++log.ordersDone;
        ++log.ordersUntold;
        payFor(player, *order);
    }
}

void tellOfOrders(Player& player, Http::Response& reply) {
    using Http::Mission::SCMessage;
    settleOrders(player);
    MissionLog& log = player.state<MissionLog>();
    const auto& orders = missionWorldOf(player).orders;
    const auto* next = currentOrder(player);
    Array<SCMessage> arisen;
    if (next) arisen = {std::make_shared<SCMessage>(next->title, next->desc)};
    // One that has waited for its feature comes when that opens.
    const int announced = std::exchange(log.ordersAnnounced, log.ordersDone + (next ? 1 : 0));
    if (log.ordersUntold == 0 && announced > 0 && announced < log.ordersAnnounced)
        reply.orders.entries().push_back(std::make_shared<Http::Mission::SCOrder>(nullptr, arisen));

    Array<Http::Prize::SCPrizeText> prizes;
    for (; log.ordersUntold > 0; --log.ordersUntold) {
        const auto& order = orders[size_t(log.ordersDone - log.ordersUntold)];
        Http::Mission::SCOrder told{std::make_shared<SCMessage>(order.title, order.desc), {}, {}, order.drama_path};
        std::ranges::copy(order.prizes.present(), std::back_inserter(prizes.entries()));
        // All that are carried out at once pay together, and only the one that is still to be done is new.
        if (log.ordersUntold == 1) {
            told.prizes = prizes;
            told.next = arisen;
        }
        reply.orders.entries().push_back(std::make_shared<Http::Mission::SCOrder>(told));
    }
}

void countForToday(Player& player, std::string_view deed, int, int times) {
    MissionLog& log = player.state<MissionLog>();
    const int today = player.game->clock.today();
    if (std::exchange(log.day, today) != today) log.deedsThatDay.clear();
    log.deedsThatDay[std::string(deed)] += times;
}

}  // namespace

int waitingMissionPrizes(const Player& player) {
    return int(std::ranges::count(missionsOf(player), true, &SCSocietyMission::is_clear));
}

int ordersCarriedOut(const Player& player) { return player.state<MissionLog>().ordersDone; }

void addMissions(Server& server, Game& game) {
    using namespace Http::Society;
    game.onDeed.push_back(countForToday);
    game.onDeed.push_back([](Player& player, auto&&...) { settleOrders(player); });
    game.onReply.push_back(tellOfOrders);
    // Summoners joined the prizes later, and come to all who have had those.
    game.onLogin.push_back([](Player& player) {
        for (const auto& goal : missionWorldOf(player).missions)
            for (const SCPrize& prize : goal.prizes)
                if (prize.type == Numbers::PRIZE_TYPE_SUMMONER &&
                    player.state<MissionLog>().receivedOn.contains(goal.id))
                    give(player, prize);
    });
    game.onSeasonedPlayer.push_back([](Player& player) {
        const auto& orders = missionWorldOf(player).orders;
        const auto harvest = std::ranges::find(orders, Deed::harvested, &MissionWorld::Goal::deed);
        player.state<MissionLog>().ordersDone = int(harvest - orders.begin());
    });

    onHome(game, [](Player& player, HomeResponse& reply) {
        reply.is_order = currentOrder(player) != nullptr;
        reply.mission_count = waitingMissionPrizes(player);
    });

    server.on<MissionRequest>([](Player& player, const auto&, MissionResponse& reply) {
        namespace Define = Ashgrove::Server::Define;
        reply.mission_list = missionsOf(player);
        if (!isNewcomer(player) && !player.locks.contains(Define::LockMenu::MISSION))
            reply.igt = igt(player, {Define::Tutorial::INGAME_MISSION});
    });
    server.on<MissionReceiveRequest>([&game](Player& player, const auto& request, MissionReceiveResponse& reply) {
        const auto& goals = missionWorldOf(player).missions;
        const auto goal = std::ranges::find(goals, request.id, &SCSocietyMission::id);
        if (goal == goals.end() || !progressOf(player, *goal).is_clear)
            throw Refusal{Ashgrove::Server::Define::ResCode::MISSION_CANNOT_ACCEPT_REWARDS, "No prize waits."};
        player.state<MissionLog>().receivedOn[goal->id] = game.clock.today();
        payFor(player, *goal);
        reply.mission_list = missionsOf(player);
        reply.drama_path = goal->drama_path;
    });
}

}  // namespace GameServer
