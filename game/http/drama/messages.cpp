/*
 * Hands REPLIES the story replies that add fields to Response; DramaEndRequest and
 * DramaQuestRequest get a plain one.
 */
#include "game/http/drama/messages.h"

#include "game/http/replies.h"

REPLIES(Drama::DramaResponse, Drama::DramaFetchAllResponse)
