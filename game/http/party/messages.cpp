/*
 * Instantiates readReply for the six party replies; requests answered by a plain Response aren't
 * listed.
 */
#include "game/http/party/messages.h"

#include "game/http/replies.h"

REPLIES(Party::PartyResponse, Party::PartySetResponse, Party::HelperResponse, Party::SummonerAwakenInfoResponse,
        Party::SummonerDetailInfoResponse, Party::SummonerSkillLearnResponse)
