/*
 * Names the replies for showing tasks and receiving prizes to REPLIES.
 */
#include "game/http/challengetask/messages.h"

#include "game/http/replies.h"

REPLIES(ChallengeTask::ChallengeTaskResponse, ChallengeTask::ChallengeTaskReceiveResponse)
