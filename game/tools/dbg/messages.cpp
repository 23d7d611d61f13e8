/*
 * Hands the two debug response types to the REPLIES macro.
 */
#include "game/tools/dbg/messages.h"

#include "game/http/replies.h"

REPLIES(Dbg::DbgLoginResponse, Dbg::DbgTalkResponse)
