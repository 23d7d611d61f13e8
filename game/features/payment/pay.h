#pragma once

#include "game/common/connect/ask.h"
#include "game/features/payment/DialogView.h"

// Paying, for a routine that its screen runs by `act`, so that no tap and no back key comes in between.
//
//     const auto reply = co_await Payment::pay<ShopBuyRequest>(price, {.msg = GetText("shop_confirm")}, good.id, 1);
//     if (!reply) co_return;   // too little, no, or refused: the player knows, and nothing has changed
namespace Ashgrove::Game::Payment {

// Whether the player has enough; if not, they have read so.
Task<bool> affords(Price price);
// Also asks, with the price on the button and the balance above.
Task<bool> agreesToPay(Price price, Question question);

// Takes every balance from a reply; of one that has none, the price comes off.
template <class Reply>
void settle(const Reply& reply, const Price& price) {
    if constexpr (requires { PlayerInfo::Model::take(reply.usr); })
        if (reply.usr) return PlayerInfo::Model::take(reply.usr);
    if constexpr (requires { PlayerInfo::Model::SetResource(reply.resource); })
        if (reply.resource) return PlayerInfo::Model::SetResource(reply.resource);
    if (price.currency()) PlayerInfo::Model::add(*price.currency(), -price.amount);
}

// For a screen that has asked in its own way: checks the balance, sends the message with these fields, and settles.
template <class Message, class... Fields>
Task<Answer<typename Message::ReplyType>> charge(Price price, Fields... fields) {
    if (!co_await affords(price)) co_return {};
    const auto reply = co_await ask(Message::Create(fields...));
    if (reply) settle(*reply, price);
    co_return reply;
}

// All of it.
template <class Message, class... Fields>
Task<Answer<typename Message::ReplyType>> pay(Price price, Question question, Fields... fields) {
    if (!co_await agreesToPay(price, question)) co_return {};
    co_return co_await charge<Message>(price, fields...);
}

}  // namespace Ashgrove::Game::Payment
