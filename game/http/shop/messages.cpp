/*
 * Instantiates readReply for the shop's contents and the purchase reply.
 */
#include "game/http/shop/messages.h"

#include "game/http/replies.h"

REPLIES(Shop::ShopResponse, Shop::ShopBuyResponse)
