/*
 * Names the five chat reply types, from both servers, to REPLIES.
 */
#include "game/http/chat/messages.h"

#include "game/http/replies.h"

REPLIES(Chat::ChatEntryResponse, Chat::ChatStartResponse, Chat::ChatResponse, Chat::ChatChannelChangeResponse,
        Chat::ChatGetUserDataResponse)
