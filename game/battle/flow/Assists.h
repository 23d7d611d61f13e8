#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// Friends help each other: a friend's devil comes for one skill at the start of a turn, and between two waves the
// player can send one.
class Assists : public virtual Flow {
protected:
    void AssistProcess() override;
    void BattleAssistAdd_Init() { wait(callFriend()); }
    void BattleAssistAdd_Proc();
    void AssistRecieve_Init();
    void AssistRecieveAction_Init();
    void AssistRecieveAction_Proc();
    void AssistRecieveAction_Term();
    void AssistSend_Init();
    void AssistSend_Proc();
    void AssistSendAction_Init();
    void AssistSendAction_Proc();

private:
    engine::Routine callFriend();
    engine::Routine perform();
    engine::Routine choose();
    engine::Routine send();

    Show::AssistOffer sendAssist_;
};

}  // namespace Ashgrove::Scenes::Battle
