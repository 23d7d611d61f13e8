/*
 * Hands REPLIES five replies; MagatamaChecked.do is answered by a plain Response.
 */
#include "game/http/magatama/messages.h"

#include "game/http/replies.h"

REPLIES(Magatama::MagatamaResponse, Magatama::MagatamaSetResponse, Magatama::MagatamaRemoveResponse,
        Magatama::MagatamaSellResponse, Magatama::MagatamaEnhanceResponse)
