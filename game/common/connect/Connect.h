#pragma once

#include <concepts>

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "game/common/connect/exchange.h"
#include "game/http/Message.h"

// Sends every message of the game.
//
//     Connect::Request(ShopBuyRequest::Create(id, num), [](const std::shared_ptr<ShopBuyResponse>& reply, int code) {
//         if (!reply) ...    // the server refused, and the player knows why; network failures never get here
//     });
//     Connect::Request(this, ShopRequest::Create(), [this](const ShopResponse& reply) { ... });
//
// The callback can leave out the code. One that takes the reply itself is called only when there is one. With an object
// in front nothing is called once the object is gone.
namespace Ashgrove::Game::Connect {

using Common::Connect::Options;

// What comes with any reply: orders that the player has carried out, and a change of what is locked.
inline engine::Event<const Http::Array<Http::Mission::SCOrder>&> onOrders;
inline engine::Event<> onLock;

void takeIn(const Http::Response& reply);

template <class Message, class Finished>
void Request(const std::shared_ptr<Message>& message, Finished finished, Options options = {}) {
    using Reply = typename Message::ReplyType;
    using ReplyRef = std::shared_ptr<Reply>;
    const auto call = [finished = std::move(finished)](const std::shared_ptr<ZORNFW::Http::Response>& response,
                                                       int code, const std::string& text) {
        const auto reply = std::static_pointer_cast<Reply>(response);
        if constexpr (std::derived_from<Reply, Http::Response>)
            if (reply) takeIn(*reply);
        if constexpr (std::invocable<const Finished&, const ReplyRef&, int, const std::string&>)
            finished(reply, code, text);
        else if constexpr (std::invocable<const Finished&, const ReplyRef&, int>)
            finished(reply, code);
        else if constexpr (std::invocable<const Finished&, const ReplyRef&>)
            finished(reply);
        else if (reply)
            finished(*reply);
    };
    Common::Connect::Request(message, call, options);
}

template <std::derived_from<engine::Object> Owner, class Message, class Finished>
void Request(Owner* owner, const std::shared_ptr<Message>& message, Finished finished, Options options = {}) {
    Request(message, engine::whileThere(owner, std::move(finished)), options);
}

}  // namespace Ashgrove::Game::Connect
