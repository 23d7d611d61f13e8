/*
 * Hands REPLIES the two daily shop replies that add fields of their own.
 */
#include "game/http/daily/messages.h"

#include "game/http/replies.h"

REPLIES(Daily::DailyShopResponse, Daily::DailyShopUpdateResponse)
