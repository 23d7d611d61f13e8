/*
 * Hands REPLIES the one reply here that adds fields to Response.
 */
#include "game/http/facebook/messages.h"

#include "game/http/replies.h"

REPLIES(Facebook::AccountTransferFacebookResponse)
