/*
 * Instantiates readReply for the arena's replies, including the adversary lists built on the
 * AdversariesResponse template.
 */
#include "game/http/pvp/messages.h"

#include "game/http/replies.h"

REPLIES(Pvp::PvpResponse, Pvp::PvpOpponentGetResponse, Pvp::PvpRivalGetResponse, Pvp::PvpLogGetResponse,
        Pvp::PvpSeasonRankingGetResponse, Pvp::PvpHistoryRankingGetResponse, Pvp::PvpBriefingResponse,
        Pvp::PvpDefensePartyResponse, Pvp::PvpExchangeResponse)
