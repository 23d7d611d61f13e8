/*
 * Names the one reply type of the activity messages to REPLIES.
 */
#include "game/http/activity/messages.h"

#include "game/http/replies.h"

REPLIES(Activity::ActivitySocialRewardSendResponse)
