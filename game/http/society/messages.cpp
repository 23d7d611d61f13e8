/*
 * Hands REPLIES the society's reply types; SocietyExchangeExecResponse is an alias of
 * SocietyExchangeResponse, so it is covered by that entry.
 */
#include "game/http/society/messages.h"

#include "game/http/replies.h"

REPLIES(Society::SocietyResponse, Society::SocietyRankupResponse, Society::SocietyRankupExecResponse,
        Society::SocietyExchangeResponse, Society::MissionResponse, Society::MissionReceiveResponse)
