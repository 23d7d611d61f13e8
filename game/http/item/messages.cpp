/*
 * Hands REPLIES two replies; requests answered by a plain Response add none.
 */
#include "game/http/item/messages.h"

#include "game/http/replies.h"

REPLIES(Item::ItemListResponse, Item::ItemUseResponse)
