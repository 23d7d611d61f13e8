/*
 * Hands REPLIES the two reply types that the debug header itself defines.
 */
#include "game/http/dbg/messages.h"

#include "game/http/replies.h"

REPLIES(Dbg::DbgLoginResponse, Dbg::DbgTalkResponse)
