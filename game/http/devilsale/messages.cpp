/*
 * Hands REPLIES the replies for opening the sale and for selling.
 */
#include "game/http/devilsale/messages.h"

#include "game/http/replies.h"

REPLIES(DevilSale::DevilSaleResponse, DevilSale::DevilSaleExecResponse)
