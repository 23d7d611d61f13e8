#pragma once

#include "framework/common/Singleton.h"

namespace Ashgrove::Sys::Chat {

// Takes the player into the chat, and rests there until a screen shows what is said. The player neither waits for it
// nor hears of its failures.
class ChatManager : public ZORNFW::Common::Singleton<ChatManager> {
public:
    static void StartChat();  // after each login

private:
    engine::Routine enter();
    engine::RunningRoutine entering_;
};

}  // namespace Ashgrove::Sys::Chat
