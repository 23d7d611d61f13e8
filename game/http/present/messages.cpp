/*
 * Instantiates readReply for the two present lists and the receipt.
 */
#include "game/http/present/messages.h"

#include "game/http/replies.h"

REPLIES(Present::PresentListResponse, Present::PresentSocialListResponse, Present::PresentRecvResponse)
