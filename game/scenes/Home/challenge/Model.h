#pragma once

#include "game/http/challengetask/messages.h"

namespace Ashgrove::Game::ChallengeTask {

using Http::ChallengeTask::SCChallengeTask;

// The task that the player is at, and its category once they have looked at that.
struct Model {
    // A task with its place in the category.
    struct Line {
        std::shared_ptr<const SCChallengeTask> task;
        int index;
    };

    std::shared_ptr<SCChallengeTask> task;  // none when all are done
    int rewardNum = 0;                      // of prizes that wait
    std::shared_ptr<Http::ChallengeTask::SCChallengeTaskCategory> category = {};
    std::vector<Line> listSorted = {};  // prizes that wait, tasks to do, tasks that are over

    void take(std::shared_ptr<Http::ChallengeTask::SCChallengeTaskCategory> current);
    void UpdateReceive(const Http::ChallengeTask::ChallengeTaskReceiveResponse& reply, int receivedTaskId);
};

}  // namespace Ashgrove::Game::ChallengeTask
