#pragma once

#include "game/common/connect/ask.h"
#include "game/http/battle/messages.h"
#include "game/http/drama/messages.h"

namespace Ashgrove::Scenes::Battle {

class Model;

// What a battle asks of the server while it runs. Each answer is the reply, or none with the server's code, after the
// player has been told why.
class Connect {
public:
    virtual ~Connect() = default;

    virtual Task<Answer<Http::Battle::BattleNextResponse>> RequestNext(const Model& model);
    virtual Task<Answer<Http::Battle::GateKeeperSupportDamageResponse>> RequestGateKeeperSupport();
    virtual Task<Answer<Http::Battle::BattleAssistAddResponse>> RequestBattleAssistAdd();
    virtual Task<Answer<Http::Drama::DramaResponse>> RequestDrama(const std::string& path);
    virtual Task<Answer<Http::Battle::BattleTalkResponse>> RequestTalk(int64_t tgt, int select, int talk_type,
                                                                       bool is_contract);
    virtual Task<Answer<Http::Battle::BattleAssistSelectResponse>> RequestBattleSelectAction(int64_t card, int skill);
    virtual Task<Answer<Http::Battle::BattleAssistSendResponse>> RequestAssistSend(int type, int64_t card, int skill);
};

}  // namespace Ashgrove::Scenes::Battle
