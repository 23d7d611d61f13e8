#pragma once

#include "game/http/game/records.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Http::ChallengeTask {

using SCChallengeTaskPrize = Prize::SCPrize;

enum TaskState { PROGRESS, ACHIEVED, RECEIVED };

// A goal with a prize.
struct SCChallengeTask {
    int id = 0;
    std::string title;
    std::shared_ptr<SCChallengeTaskPrize> prize;
    int state = PROGRESS;
    int numer = 0, denom = 0;                  // how much of it is done
    std::shared_ptr<Game::SCTransition> trns;  // to where it is done
    std::string url;                           // of its help page
    FIELDS(id, title, prize, state, numer, denom, trns, url)
};

// Tasks that the player works through before the next ones open.
struct SCChallengeTaskCategory {
    std::string title, img;
    Array<SCChallengeTask> list;
    FIELDS(title, img, list)
};

}  // namespace Ashgrove::Http::ChallengeTask
