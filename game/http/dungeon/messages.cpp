/*
 * Hands REPLIES the gate dungeon's replies that add fields to Response; suspending a run and
 * reporting its result are answered with a plain one.
 */
#include "game/http/dungeon/messages.h"

#include "game/http/replies.h"

REPLIES(Dungeon::GateDungeonResponse, Dungeon::GateDungeonFloorEntryResponse, Dungeon::GateDungeonFloorResumeResponse,
        Dungeon::GateDungeonFloorUpdateResponse, Dungeon::GateDungeonHealResponse,
        Dungeon::GateDungeonHealStaminaResponse, Dungeon::GateDungeonRankingResponse)
