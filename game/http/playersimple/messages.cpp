/*
 * Instantiates readReply for both replies that concern another player.
 */
#include "game/http/playersimple/messages.h"

#include "game/http/replies.h"

REPLIES(PlayerSimple::PlayerSimpleResponse, PlayerSimple::LikeItResponse)
