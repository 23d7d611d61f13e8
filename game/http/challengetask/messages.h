/*
 * Fetches a category of tasks, then claims prizes from it. A claim's reply can bring the next task
 * and the category anew, so the list need not be asked for again. Both routes set Key::None
 * instead of leaving the key at its default.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/challengetask/records.h"

namespace Ashgrove::Http::ChallengeTask {

struct ChallengeTaskResponse : Response {
    std::shared_ptr<SCChallengeTaskCategory> category;
    FIELDS_BEFORE(Response, category)
    NEEDS(category)
};
struct ChallengeTaskRequest : Message<ChallengeTaskRequest, ChallengeTaskResponse> {
    static constexpr Route route{.url = "ChallengeTask.do", .key = Key::None};
};

struct ChallengeTaskReceiveResponse : Response {
    std::string txt_clear, img_clear;       // when this has completed the category
    std::shared_ptr<SCChallengeTask> task;  // to show next; none when all are done
    // Null when the reply leaves it out: unlike ChallengeTaskResponse, this one has no NEEDS for
    // it.
    std::shared_ptr<SCChallengeTaskCategory> category;
    FIELDS_BEFORE(Response, txt_clear, img_clear, task, category)
};
struct ChallengeTaskReceiveRequest : Message<ChallengeTaskReceiveRequest, ChallengeTaskReceiveResponse> {
    static constexpr Route route{.url = "ChallengeTaskReceive.do", .key = Key::None};
    int id = 0;
    int is_category = 0;
    FIELDS(id, is_category)
};

}  // namespace Ashgrove::Http::ChallengeTask
