/*
 * Instantiates readReply for the reply that carries the invitation link.
 */
#include "game/http/quarvel/messages.h"

#include "game/http/replies.h"

REPLIES(Quarvel::QuarvelInviteResponse)
