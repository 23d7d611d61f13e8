/*
 * Names the replies for the recipes and for their use to REPLIES.
 */
#include "game/http/blend/messages.h"

#include "game/http/replies.h"

REPLIES(Blend::BlendResponse, Blend::BlendExecResponse)
