/*
 * Tells whether more devils fit in the box, and sells the next enlargement. Both rest on the
 * capacity step in the context: before is the present limit, after the limit once bought, and
 * consume the price, absent when nothing more can be bought. expand() goes from the offer through
 * the balance check to the charge, then stores the reply's step and the new maximum.
 */
#include "game/features/payment/capacity.h"

#include "game/common/session/session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/features/devillist/Model.h"
#include "game/features/payment/pay.h"
#include "game/http/devil/messages.h"

namespace Ashgrove::Game::DevilCapup {
namespace {

using Common::UI::Dialog::Button;

Task<bool> agreesToExpand(Http::Devil::SCCapacityUp step, Payment::Price price) {
    const auto dialog = Payment::DialogView::Create({.msg = GetText("devil_card_capacity_up_msg"),
                                                     .title = GetText("devil_card_capacity_up_title"),
                                                     .no = GetText("devil_card_capacity_up_no")},
                                                    "Prefabs/DevilCapup/devil_capup_dialog");
    dialog->txtBefore->setText(std::to_string(step.before));
    dialog->txtAfter->setText(std::to_string(step.after));
    dialog->addPrice(GetText("devil_card_capacity_up_yes"), price);
    // The refusal is button 0, so the one price answers 1.
    co_return co_await answerOf(dialog) == 1;
}

Task<bool> wantsTheShop() {
    std::vector<Button> buttons = Button::OkCancel();
    buttons[0].text = GetText("devil_card_capacity_up_fail_gold_no");
    buttons[1].text = GetText("devil_card_capacity_up_fail_gold_yes");
    co_return co_await choice({.msg = GetText("devil_card_capacity_up_fail_gold_msg"), .buttons = buttons}) == 1;
}

}  // namespace

// A limit of 100 with 95 devils gives 5; a box beyond its limit gives 0, as does a missing step.
int room() {
    const auto& step = Common::Context::capacity_up;
    return step ? std::max(step->before - DevilList::Model::DevilNum, 0) : 0;
}

IsCapacityUpResponse IsCapacityUp(int addCard) {
    const auto& step = Common::Context::capacity_up;
    if (step && addCard <= room()) return IsCapacityUpResponse::Safety;
    return step && step->consume ? IsCapacityUpResponse::Need : IsCapacityUpResponse::NotExec;
}

Task<Outcome> expand() {
    // Kept as a copy, because the context's step is replaced below while the last message still
    // needs the old before and after.
    const auto step = Common::Context::capacity_up;
    if (!step || !step->consume) {
        co_await choice({.msg = GetText("devil_card_capacity_up_full"), .buttons = {Button::Ok()}});
        co_return Outcome::Unchanged;
    }
    const Payment::Price price{step->consume->type, step->consume->num};
    if (!co_await agreesToExpand(*step, price)) co_return Outcome::Unchanged;
    // Comes before charge, whose own check would only report the shortage and not offer the shop.
    if (price.currency() == PlayerInfo::ResourceType::Gold && !price.canBePaid())
        co_return co_await wantsTheShop() ? Outcome::ToShop : Outcome::Unchanged;

    const auto reply = co_await Payment::charge<Http::Devil::DevilCardCapacityUpExecRequest>(price);
    if (reply.code < 0) Common::Static::ReturnTitle();
    if (!reply) co_return Outcome::Unchanged;
    Common::Context::capacity_up = reply->capacity_up;
    DevilList::Model::SetOwnDevilMax(step->after);
    co_await reads(GetText("devil_card_capacity_up_success", step->before, step->after));
    co_return Outcome::Expanded;
}

}  // namespace Ashgrove::Game::DevilCapup
