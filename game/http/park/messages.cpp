/*
 * Applies REPLIES to both park replies, the areas and the ranking.
 */
#include "game/http/park/messages.h"

#include "game/http/replies.h"

REPLIES(Park::ParkResponse, Park::ParkRankingResponse)
