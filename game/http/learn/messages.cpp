/*
 * Hands REPLIES the replies for learning skills and for gaining points.
 */
#include "game/http/learn/messages.h"

#include "game/http/replies.h"

REPLIES(Learn::LearnResponse, Learn::LearnExecResponse, Learn::LearnPointGetResponse, Learn::LearnPointGetExecResponse)
