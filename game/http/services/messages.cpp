/*
 * Instantiates readReply for the invitation reply and the shared reward reply.
 */
#include "game/http/services/messages.h"

#include "game/http/replies.h"

REPLIES(Services::QuarvelInviteResponse, Services::RewardResponse)
