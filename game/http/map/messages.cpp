/*
 * Applies REPLIES to the map's reply type, outside its header.
 */
#include "game/http/map/messages.h"

#include "game/http/replies.h"

REPLIES(Map::MapResponse)
