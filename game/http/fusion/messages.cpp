/*
 * Hands REPLIES the replies to Fusion.do, FusionExec.do and MultiFusionExec.do.
 */
#include "game/http/fusion/messages.h"

#include "game/http/replies.h"

REPLIES(Fusion::FusionResponse, Fusion::FusionExecResponse, Fusion::MultiFusionExecResponse)
