#include "game/http/friend/messages.h"

#include "game/http/replies.h"

REPLIES(Friend::FriendPartyResponse)
