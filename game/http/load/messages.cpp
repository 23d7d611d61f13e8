/*
 * Hands REPLIES the one reply that loading has, LoadInfoResponse.
 */
#include "game/http/load/messages.h"

#include "game/http/replies.h"

REPLIES(Load::LoadInfoResponse)
