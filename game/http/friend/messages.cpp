/*
 * Hands REPLIES the three friend replies with lists; offers, answers and deletions get a plain
 * Response.
 */
#include "game/http/friend/messages.h"

#include "game/http/replies.h"

REPLIES(Friend::FriendResponse, Friend::FriendSearchResponse, Friend::FriendPartyResponse)
