/*
 * Hands REPLIES the replies of four namespaces: Buildup, Enhance, Evolve and Awaken.
 */
#include "game/http/growth/messages.h"

#include "game/http/replies.h"

REPLIES(Buildup::BuildupResponse, Enhance::EnhanceResponse, Enhance::EnhanceExecResponse, Evolve::EvolveResponse,
        Evolve::EvolveExecResponse, Awaken::AwakenResponse, Awaken::AwakenExecResponse)
