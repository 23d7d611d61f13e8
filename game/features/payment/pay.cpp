/*
 * Checks the balance and asks for consent before a payment, without taking anything itself.
 * agreesToPay runs affords first, so the question appears only to a player who can pay.
 */
#include "game/features/payment/pay.h"

#include "game/common/ui/dialog/questions.h"

namespace Ashgrove::Game::Payment {

Task<bool> affords(Price price) {
    if (price.canBePaid()) co_return true;
    if (price.currency() == PlayerInfo::ResourceType::CP)
        co_await choice({.title = GetText("game_fail_cp_title"),
                         .msg = GetText("game_fail_cp_msg"),
                         .buttons = {Common::UI::Dialog::Button::Cancel()}});
    else
        co_await reads(price.shortage());
    co_return false;
}

Task<bool> agreesToPay(Price price, Question question) {
    if (!co_await affords(price)) co_return false;
    const auto dialog = DialogView::Create(question);
    dialog->addPrice(question.yes, price);
    // Button 0 refuses, so the single price answers 1.
    co_return co_await answerOf(dialog) == 1;
}

}  // namespace Ashgrove::Game::Payment
