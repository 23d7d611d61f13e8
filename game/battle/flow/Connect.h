#pragma once

#include <functional>
#include <memory>

#include "game/common/connect/ask.h"
#include "game/http/battle/messages.h"
#include "game/http/drama/messages.h"

namespace Ashgrove::Scenes::Battle {

class Model;

// What a battle asks of the server while it runs. Every question is answered once: by the reply, or by none with the
// server's code, after the player has been told why. What a routine asks is handed back to it.
class Connect {
public:
    virtual ~Connect() = default;

    template <class Reply>
    using Finished = std::function<void(const std::shared_ptr<Reply>& reply, int code)>;

    virtual void RequestNext(const Model& model, Finished<Http::Battle::BattleNextResponse> finished);
    virtual void RequestGateKeeperSupport(Finished<Http::Battle::GateKeeperSupportDamageResponse> finished);
    virtual void RequestBattleAssistAdd(Finished<Http::Battle::BattleAssistAddResponse> finished);
    virtual void RequestDrama(const std::string& path, Finished<Http::Drama::DramaResponse> finished);

    virtual Task<Answer<Http::Battle::BattleTalkResponse>> RequestTalk(int64_t tgt, int select, int talk_type,
                                                                       bool is_contract);
    virtual Task<Answer<Http::Battle::BattleAssistSelectResponse>> RequestBattleSelectAction(int64_t card, int skill);
    virtual Task<Answer<Http::Battle::BattleAssistSendResponse>> RequestAssistSend(int type, int64_t card, int skill);
};

}  // namespace Ashgrove::Scenes::Battle
