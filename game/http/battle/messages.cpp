/*
 * Names the twelve battle reply types to REPLIES; BattleEntryResponse stands there once, though
 * the entry requests for quest, gate dungeon and arena share it.
 */
#include "game/http/battle/messages.h"

#include "game/http/replies.h"

REPLIES(Battle::BattleNextResponse, Battle::BattleEntryResponse, Battle::BattleResultResponse,
        Battle::GateDungeonBattleResultResponse, Battle::PvpBattleResultResponse, Battle::BattleContinueResponse,
        Battle::BattleTalkResponse, Battle::BattleAssistAddResponse, Battle::BattleAssistSelectResponse,
        Battle::BattleAssistSendResponse, Battle::BattleAssistThankResponse, Battle::GateKeeperSupportDamageResponse)
