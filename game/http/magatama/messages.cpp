#include "game/http/magatama/messages.h"

#include "game/http/replies.h"

REPLIES(Magatama::MagatamaSellResponse)
