/*
 * Hands REPLIES the three review replies; CommentsResponse serves only as a base.
 */
#include "game/http/devil/reviews.h"

#include "game/http/replies.h"

REPLIES(Devil::DevilReviewResponse, Devil::DevilReviewSendResponse, Devil::DevilReviewInfoResponse)
