/*
 * Hands REPLIES both extended replies; watching and locking get a plain Response.
 */
#include "game/http/devil/messages.h"

#include "game/http/replies.h"

REPLIES(Devil::DevilDescriptionResponse, Devil::DevilCardCapacityUpExecResponse)
