/*
 * Leads the player through categories of tasks, one category at a time. Progress isn't stored
 * here: it is worked out from the player's level or tallied deeds whenever a category is shown.
 * Only the ids of tasks whose prize was taken are saved, and they decide which category is
 * current. Home, the task list and the receiving of a prize all build their answer from
 * challengeOf.
 */
#include "game/http/challengetask/messages.h"
#include "game/http/define/ResCode.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/home.h"
#include "server/prizes.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

namespace Challenge = Http::ChallengeTask;
using Challenge::SCChallengeTask;
using Challenge::SCChallengeTaskCategory;

struct ChallengeWorld {
    struct Goal : SCChallengeTask {
        std::string deed;  // that is counted; without one the player's level is
        FIELDS_BEFORE(SCChallengeTask, deed)
    };
    struct Category {
        std::string title, img, txt_clear;
        Array<Goal> goals;
        FIELDS(title, img, txt_clear, goals)
    };
    // Their order is the order of play, since the first unfinished one is current.
    Array<Category> categories;
    FIELDS(categories)
};

struct ChallengePrizes {
    static constexpr const char* savedAs = "challenge";
    // The ids have to be unique across all categories. A task sharing its id with one already
    // received would count as received too.
    std::set<int> received;  // by the task's id
    FIELDS(received)
};

// The first with a prize that the player hasn't got; none when all are done.
const ChallengeWorld::Category* currentChallenge(const Player& player) {
    for (const auto& category : player.game->world<ChallengeWorld>("challenge", player.language).categories)
        for (const auto& goal : category.goals)
            if (!player.state<ChallengePrizes>().received.contains(goal.id)) return &category;
    return nullptr;
}

// Builds new copies for the reply, so the world's data stays untouched. Returns null when every
// prize has been taken.
std::shared_ptr<SCChallengeTaskCategory> challengeOf(const Player& player) {
    const auto* current = currentChallenge(player);
    if (!current) return {};
    SCChallengeTaskCategory category{current->title, current->img, {}};
    for (const auto& goal : current->goals) {
        const auto task = std::make_shared<SCChallengeTask>(goal);
        // Progress stops at the goal: 7 deeds towards 5 show as 5 of 5, which is also what makes
        // the comparison below hold.
        task->numer = std::min(goal.deed.empty() ? player.level : tally(player, goal.deed), goal.denom);
        if (task->numer == goal.denom) task->state = Challenge::ACHIEVED;
        // Comes after the check for ACHIEVED because a received task has reached its goal as well,
        // and would otherwise offer its prize again.
        if (player.state<ChallengePrizes>().received.contains(goal.id)) task->state = Challenge::RECEIVED;
        category.list.entries().push_back(task);
    }
    return std::make_shared<SCChallengeTaskCategory>(category);
}

// One whose prize waits, or else the first to do.
std::shared_ptr<SCChallengeTask> nextTaskOf(const std::shared_ptr<SCChallengeTaskCategory>& category) {
    if (!category) return {};
    // The whole list is searched for a waiting prize before any task in progress is considered.
    for (const int state : {Challenge::ACHIEVED, Challenge::PROGRESS})
        for (const auto& task : category->list.entries())
            if (task->state == state) return task;
    return {};
}

void receiveChallenge(Player& player, const Challenge::ChallengeTaskReceiveRequest& request,
                      Challenge::ChallengeTaskReceiveResponse& reply) {
    // Points into the world's data, so that comparing the pointers further down tells whether the
    // category has changed.
    const auto* before = currentChallenge(player);
    const auto tasks = before ? challengeOf(player)->list : Array<SCChallengeTask>();
    const auto task = std::ranges::find(tasks, request.id, &SCChallengeTask::id);
    // Only tasks of the current category are found here, and one that was received is no longer
    // ACHIEVED. A repeated request is thus refused.
    if (task == tasks.end() || (*task).state != Challenge::ACHIEVED)
        throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "No prize waits for this task."};
    // Has to be recorded before the reply is built, or the task would still show its prize as
    // waiting.
    player.state<ChallengePrizes>().received.insert(request.id);
    give(player, *(*task).prize);
    reply.category = challengeOf(player);
    reply.task = nextTaskOf(reply.category);
    // The closing text and picture belong to the category just finished. They are sent after the
    // last one too, when there is no current category any more.
    if (currentChallenge(player) == before) return;
    reply.txt_clear = before->txt_clear;
    reply.img_clear = before->img;
}

}  // namespace

void addChallenge(Server& server, Game& game) {
    onHome(game, [](Player& player, HomeResponse& reply) {
        const auto category = challengeOf(player);
        if (!category) return;
        reply.challenge_task = nextTaskOf(category);
        reply.challenge_task_reward_num =
            int(std::ranges::count(category->list, Challenge::ACHIEVED, &SCChallengeTask::state));
        // A newcomer has enough to take in until the first quest is behind them. Whoever has taken a prize knows how.
        if (!reply.igt && !player.clearedQuests.empty() && player.state<ChallengePrizes>().received.empty())
            reply.igt = igt(player, {Ashgrove::Server::Define::Tutorial::INGAME_CHALLENGE_TASK});
    });
    server.on<Challenge::ChallengeTaskRequest>(
        [](Player& player, const auto&, auto& reply) { reply.category = challengeOf(player); });
    server.on<Challenge::ChallengeTaskReceiveRequest>(receiveChallenge);
}

}  // namespace GameServer
