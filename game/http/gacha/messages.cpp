/*
 * Hands REPLIES the replies for listing, drawing, exchanging and selling.
 */
#include "game/http/gacha/messages.h"

#include "game/http/replies.h"

REPLIES(Gacha::GachaResponse, Gacha::GachaExecResponse, Gacha::ExchangeExecResponse, Gacha::ExchangeSellResponse)
