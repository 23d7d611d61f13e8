/*
 * Keeps the current task, its category and the number of waiting prizes in step with the server's
 * replies.
 */
#include "game/scenes/Home/challenge/Model.h"

namespace Ashgrove::Game::ChallengeTask {

// With no category the list is empty and the count 0. Each line keeps its place from before the
// sorting: in progress, received, achieved gives the indices 2, 0, 1.
void Model::take(std::shared_ptr<Http::ChallengeTask::SCChallengeTaskCategory> current) {
    using namespace Http::ChallengeTask;
    category = std::move(current);
    listSorted.clear();
    rewardNum = 0;
    if (!category) return;
    for (size_t i = 0; i < category->list.size(); ++i)
        if (category->list[i]) listSorted.push_back({category->list[i], int(i)});
    std::ranges::stable_sort(listSorted, {}, [](const Line& line) {
        return line.task->state == ACHIEVED ? 0 : line.task->state == PROGRESS ? 1 : 2;
    });
    rewardNum = int(std::ranges::count(category->list, ACHIEVED, &SCChallengeTask::state));
}

void Model::UpdateReceive(const Http::ChallengeTask::ChallengeTaskReceiveResponse& reply, int receivedTaskId) {
    // Without a category nothing can be counted, so one is taken off.
    rewardNum = std::max(rewardNum - 1, 0);
    task = reply.task;
    if (!category) return;
    bool isOver = true;
    for (SCChallengeTask& listed : category->list) {
        if (listed.id == receivedTaskId) listed.state = Http::ChallengeTask::RECEIVED;
        isOver &= listed.state == Http::ChallengeTask::RECEIVED;
    }
    // Once all are received, the next category replaces this one and the prizes are counted
    // afresh. Until then the lines keep their order.
    if (isOver) take(reply.category);
}

}  // namespace Ashgrove::Game::ChallengeTask
