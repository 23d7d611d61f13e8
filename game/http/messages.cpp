/*
 * Applies REPLIES to the replies from installation to session, including plain Response.
 */
#include "game/http/messages.h"

#include "game/http/replies.h"

REPLIES(Response, GetUrlResponse, RegistAccountResponse, LoginResponse, AccountTransferResponse, GetBaseDataResponse)
