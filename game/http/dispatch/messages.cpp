/*
 * Hands REPLIES the reply type of each dispatch request.
 */
#include "game/http/dispatch/messages.h"

#include "game/http/replies.h"

REPLIES(Dispatch::DispatchResponse, Dispatch::DispatchSetResponse, Dispatch::DispatchDevilUpdateResponse,
        Dispatch::DispatchRewardResponse)
