/*
 * Hands REPLIES the home screen's reply and that of GrowupOffer.do.
 */
#include "game/http/home/messages.h"

#include "game/http/replies.h"

REPLIES(Home::HomeResponse, Home::GrowupOfferResponse)
