#include "game/http/define/Facility.h"
#include "game/http/define/ResCode.h"
#include "game/http/dispatch/messages.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/MasterData.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/facilities.h"
#include "server/home.h"
#include "server/map.h"
#include "server/prizes.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

using Http::Dispatch::SCDispatchDevil;
using Http::Dispatch::SCDispatchInfo;

struct DispatchWorld {
    int slots = 0;  // on the facility's first level
    int exp_a_minute = 0;
    Array<SCDispatchInfo> tasks;
    FIELDS(slots, exp_a_minute, tasks)
};

struct Errands {
    static constexpr const char* savedAs = "dispatch";
    int tasksDone = 0, progress = 0;
    int week = 0;                             // in which they were last settled
    std::map<int64_t, int64_t> settledUntil;  // by the devil
    FIELDS(tasksDone, progress, week, settledUntil)
};

const DispatchWorld& dispatchWorldOf(const Player& player) { return player.game->world<DispatchWorld>("dispatch"); }

// None when all are done.
const SCDispatchInfo* currentErrand(const Player& player) {
    const auto& tasks = dispatchWorldOf(player).tasks;
    const size_t done = size_t(player.state<Errands>().tasksDone);
    return done < tasks.size() ? tasks[done].get() : nullptr;
}

// In a minute.
int workOf(const Http::Devil::SCDevil& devil, const SCDispatchInfo& task) {
    return devil.BD()->race == task.bonus_race ? 2 : 1;
}

int wholeMinutes(int64_t from, int64_t to) { return int(std::max<int64_t>(to - from, 0) / Clock::minute); }

// The task's progress, and what these devils have done for it since it was settled.
int progressWith(const Player& player, const std::vector<int64_t>& uniqs, const SCDispatchInfo& task) {
    const Errands& errands = player.state<Errands>();
    int progress = errands.progress;
    for (const int64_t uniq : uniqs)
        if (const auto devil = findDevil(player, uniq); devil && errands.settledUntil.contains(uniq))
            progress += wholeMinutes(errands.settledUntil.at(uniq), player.game->clock.now()) * workOf(*devil, task);
    return std::min(progress, task.exp_max);
}

std::shared_ptr<SCDispatchDevil> errandOf(const Player& player, int64_t uniq) {
    const auto& settled = player.state<Errands>().settledUntil;
    if (!settled.contains(uniq)) return std::make_shared<SCDispatchDevil>();
    return std::make_shared<SCDispatchDevil>(uniq, settled.at(uniq) + Clock::minute);
}

std::shared_ptr<SCDispatchInfo> errandInfoOf(const Player& player) {
    const auto* task = currentErrand(player);
    if (!task) return {};
    const auto info = std::make_shared<SCDispatchInfo>(*task);
    info->exp = player.state<Errands>().progress;
    int work = 0;
    for (const int64_t uniq : player.dispatched)
        if (const auto devil = findDevil(player, uniq)) work += workOf(*devil, *task);
    if (work > 0 && !info->isDone())
        info->comp_ts = player.game->clock.now() + (info->exp_max - info->exp + work - 1) / work * Clock::minute;
    return info;
}

}  // namespace

bool isDispatchDone(const Player& player) {
    const auto* task = currentErrand(player);
    return task && progressWith(player, player.dispatched, *task) >= task->exp_max;
}

void settleErrands(Player& player) {
    const DispatchWorld& world = dispatchWorldOf(player);
    const Clock& clock = player.game->clock;
    Errands& errands = player.state<Errands>();
    player.dispatched.resize(size_t(world.slots + facilityBonus(player, Ashgrove::Server::Define::Facility::DISPATCH)));
    std::erase_if(errands.settledUntil,
                  [&](const auto& one) { return !std::ranges::count(player.dispatched, one.first); });
    if (const auto* task = currentErrand(player)) errands.progress = progressWith(player, player.dispatched, *task);
    for (const int64_t uniq : player.dispatched) {
        const auto devil = findDevil(player, uniq);
        if (!devil) continue;
        int64_t& until = errands.settledUntil.try_emplace(uniq, clock.now()).first->second;
        const int minutes = wholeMinutes(until, clock.now());
        until += minutes * Clock::minute;
        gainExp(*devil, minutes * world.exp_a_minute);
    }
    const int week = (clock.today() + 4) / 7;  // from Monday on
    if (std::exchange(errands.week, week) != week && !currentErrand(player)) errands.tasksDone = 0;
}

void leaveDispatch(Player& player, int64_t uniq) {
    const Rules rules;
    Errands& errands = player.state<Errands>();
    if (const auto* task = currentErrand(player)) errands.progress = progressWith(player, {uniq}, *task);
    errands.settledUntil.erase(uniq);
    std::ranges::replace(player.dispatched, uniq, 0);
}

void addDispatch(Server& server, Game& game) {
    using namespace Http::Dispatch;
    namespace Define = Ashgrove::Server::Define;

    // Elsewhere a devil's level could change while its price is shown.
    onHome(game, [](Player& player, auto&) { settleErrands(player); });
    onMap(game, [](Player& player, auto&) { settleErrands(player); });

    server.on<DispatchRequest>([](Player& player, const auto&, DispatchResponse& reply) {
        settleErrands(player);
        reply.stock = player.devils;
        reply.devil_max = player.devilRoom;
        for (const int64_t uniq : player.dispatched) reply.selected.entries().push_back(errandOf(player, uniq));
        reply.slot_num = int(player.dispatched.size());
        reply.info = errandInfoOf(player);
        reply.facility = facilityOf(player, Define::Facility::DISPATCH);
        reply.igt = igt(player, {Define::Tutorial::INGAME_DISPATCH});
    });
    server.on<DispatchSetRequest>([](Player& player, const DispatchSetRequest& request, DispatchSetResponse& reply) {
        settleErrands(player);
        if (request.idx < 1 || size_t(request.idx) > player.dispatched.size())
            throw Refusal{Define::ResCode::PARAMETER, "There is no such slot."};
        int64_t& slot = player.dispatched[size_t(request.idx - 1)];
        const int64_t uniq = ownDevil(player, request.uniq)->uniq;
        if (request.is_remove ? slot != uniq : std::ranges::count(player.dispatched, uniq) > 0)
            throw Refusal{Define::ResCode::DISPATCH_MULTIPLE_ENTRIES_SET_SAME_SLOT, "It is elsewhere."};
        slot = request.is_remove ? 0 : uniq;
        settleErrands(player);
        reply.dispt = errandOf(player, uniq);
        reply.info = errandInfoOf(player);
    });
    server.on<DispatchDevilUpdateRequest>([](Player& player, const auto& request, DispatchDevilUpdateResponse& reply) {
        settleErrands(player);
        reply.devil = ownDevil(player, request.uniq);
        reply.dispt = errandOf(player, request.uniq);
        reply.info = errandInfoOf(player);
    });
    server.on<DispatchRewardRequest>([](Player& player, const auto&, DispatchRewardResponse& reply) {
        settleErrands(player);
        const auto task = errandInfoOf(player);
        if (!task || !task->isDone())
            throw Refusal{Define::ResCode::DISPATCH_HAVE_NOT_ACCOMPLISHED_MISSION, "The task isn't done."};
        for (const SCPrize& prize : give(player, task->reward))
            reply.item.entries().push_back(std::make_shared<Http::Prize::SCPrizeText>(prize));
        ++player.state<Errands>().tasksDone;
        player.state<Errands>().progress = 0;
        reply.info = errandInfoOf(player);
    });
}

}  // namespace GameServer
