/*
 * Hands REPLIES the two reply types that the special dungeon requests declare.
 */
#include "game/http/specialdungeon/messages.h"

#include "game/http/replies.h"

REPLIES(SpecialDungeon::SpecialDungeonResponse, SpecialDungeon::SpecialDungeonListResponse)
