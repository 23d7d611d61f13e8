/*
 * Instantiates readReply for the reply to an arena exchange.
 */
#include "game/http/pvp/exchange.h"

#include "game/http/replies.h"

REPLIES(Pvp::PvpExchangeExecResponse)
