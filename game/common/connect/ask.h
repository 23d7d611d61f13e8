#pragma once

#include "engine/base/Signal.h"
#include "game/common/connect/Connect.h"
#include "game/common/words.h"

namespace Ashgrove {

// The server's reply; or none, and the code and the words by which it refused.
template <class Reply>
struct [[nodiscard]] Answer : std::shared_ptr<Reply> {
    int code = 0;
    std::string message = {};
};

// Sends a message, and waits until it has its reply or the player has read why there is none.
//
//     const auto reply = co_await ask(GreetingSendRequest::Create(id));
//     if (!reply) co_return;
template <class Message, class Reply = typename Message::ReplyType>
Task<Answer<Reply>> ask(const std::shared_ptr<Message>& message, Game::Connect::Options options = {}) {
    const engine::Signal<Answer<Reply>> answered;
    const auto finished = [answered](const std::shared_ptr<Reply>& reply, int code, const std::string& message) {
        answered({reply, code, message});
    };
    Game::Connect::Request(message, finished, options);
    return answered.wait();
}

}  // namespace Ashgrove
