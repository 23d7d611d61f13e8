/*
 * Keeps the player's devils as shared records and counts how many places they take. Lists and
 * replies from the server are matched by uniq and written into the records already held, so
 * whoever holds one sees the change. The count is kept apart from the list, because devils can be
 * won before a list shows them. room and IsCapacityUp compare it with the next capacity step,
 * which expand offers, pays for and then replaces.
 */
#include "game/features/devillist/DevilBox.h"

#include "game/common/session/Session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/features/payment/pay.h"
#include "game/http/devil/messages.h"

namespace Ashgrove::Game {
namespace {

// Copies the news into the existing record and treats the bonuses separately. If a devil with
// stones arrives with all five at 0, the record keeps its old ones; without stones the zeros are
// taken over.
void renew(SCDevil& own, const SCDevil& news) {
    news.copyTo(own);
    const auto bonuses = [](auto& devil) {
        return std::tie(devil.hp_bns, devil.patk_bns, devil.pdef_bns, devil.matk_bns, devil.mdef_bns);
    };
    // With stones but without a bonus, the reply has left that out.
    if (!news.HasMaga() || bonuses(news) != std::tuple(0, 0, 0, 0, 0)) bonuses(own) = bonuses(news);
}

Task<bool> agreesToExpand(Http::Devil::SCCapacityUp step, Payment::Price price) {
    const auto dialog = Payment::DialogView::Create({.msg = GetText("devil_card_capacity_up_msg"),
                                                     .title = GetText("devil_card_capacity_up_title"),
                                                     .no = GetText("devil_card_capacity_up_no")},
                                                    "Prefabs/DevilCapup/devil_capup_dialog");
    dialog->txtBefore->setText(std::to_string(step.before));
    dialog->txtAfter->setText(std::to_string(step.after));
    dialog->addPrice(GetText("devil_card_capacity_up_yes"), price);
    // Only the answer 1 counts as consent; anything else ends without a payment.
    co_return co_await answerOf(dialog) == 1;
}

Task<bool> wantsTheShop() {
    auto buttons = Common::UI::Dialog::Button::OkCancel();
    buttons[0].text = GetText("devil_card_capacity_up_fail_gold_no");
    buttons[1].text = GetText("devil_card_capacity_up_fail_gold_yes");
    co_return co_await choice({.msg = GetText("devil_card_capacity_up_fail_gold_msg"), .buttons = buttons}) == 1;
}

}  // namespace

// Makes the box at first use and leaves it in the session. Fetch it anew after waiting, as expand
// does, since the session may hold another by then.
DevilBox& devilBox() {
    if (!session.devilBox) session.devilBox = std::make_shared<DevilBox>();
    return *session.devilBox;
}

DevilRef DevilBox::FindOwnDevil(int64_t uniq) const {
    const auto found = std::ranges::find(devils_, uniq, &SCDevil::uniq);
    return found == devils_.end() ? nullptr : *found;
}

int DevilBox::DevilNum() const {
    // Subtracts a lent devil only while it is in the list: 30 devils of which 2 are lent count as
    // 28.
    return devilNum_ - int(std::ranges::count_if(lent_, [this](int64_t uniq) { return bool(FindOwnDevil(uniq)); }));
}

void DevilBox::SetOwnDevils(Devils devils, int devilMax, const Http::Array<int64_t>& lent) {
    if (!devils) return;
    std::unordered_map<int64_t, DevilRef> known;
    for (const DevilRef& devil : devils_) known.emplace(devil->uniq, devil);
    for (DevilRef& devil : devils.entries()) {
        // Null entries and devils not seen before both end up at end() and are left as they came.
        const auto own = devil ? known.find(devil->uniq) : known.end();
        if (own == known.end()) continue;
        *own->second = *devil;
        // Puts the old record, now with the new contents, back in place of the new one. Without
        // this, screens would go on holding a record that later updates don't reach.
        devil = own->second;
    }
    devils_ = devils.present();
    devilNum_ = int(devils_.size());
    devilMax_ = devilMax;
    lent_ = lent;
}

void DevilBox::AddOwnDevils(const Devils& devils) {
    for (const DevilRef& devil : devils.present()) {
        // Searches the list as it grows, so a uniq that occurs twice in the same array is added
        // once.
        if (devil->uniq == 0 || FindOwnDevil(devil->uniq)) continue;
        devils_.push_back(devil);
        ++devilNum_;
    }
}

void DevilBox::UpdateOwnDevils(const Devils& devils) {
    for (const SCDevil& devil : devils) {
        if (const DevilRef own = FindOwnDevil(devil.uniq)) renew(*own, devil);
        // A changed devil is no longer lent and from now on takes up room.
        std::erase(lent_.entries(), devil.uniq);
    }
    // Comes last and skips those just renewed, so that only unknown devils are appended.
    AddOwnDevils(devils);
}

void DevilBox::RemoveOwnDevils(std::span<const int64_t> uniqs) {
    // Lowers the count by the number actually erased; a uniq that isn't in the list changes
    // nothing.
    devilNum_ -=
        int(std::erase_if(devils_, [&](const DevilRef& devil) { return std::ranges::count(uniqs, devil->uniq); }));
}

void DevilBox::expect(const Http::Prize::SCPrize& prize) {
    if (prize.type == Server::Define::Game::PRIZE_TYPE_DEVIL) expect(prize.num);
}

// With a step that starts from 100 and 97 devils there is room for 3, so expect(10) raises the
// count by 3. A box that is over its limit gives 0, not a negative number.
int DevilBox::room() const { return capacity_up ? std::max(capacity_up->before - DevilNum(), 0) : INT_MAX; }

DevilBox::IsCapacityUpResponse DevilBox::IsCapacityUp(int addCard) const {
    // With room for 3, adding 3 is Safety; adding 4 is Need if the step has a price, otherwise
    // NotExec.
    if (capacity_up && addCard <= room()) return Safety;
    return capacity_up && capacity_up->consume ? Need : NotExec;
}

Task<bool> DevilBox::expand() {
    // Holds the step itself, because capacity_up is replaced after the payment while the old
    // numbers are still needed for the new maximum and the message.
    const auto step = devilBox().capacity_up;
    if (!step || !step->consume) {
        co_await choice({.msg = GetText("devil_card_capacity_up_full"), .buttons = {Common::UI::Dialog::Button::Ok()}});
        co_return false;
    }
    const Payment::Price price{step->consume->type, step->consume->num};
    if (!co_await agreesToExpand(*step, price)) co_return false;
    // The only way to a true result: the player agreed, is short of gold and chooses the shop. A
    // successful expansion returns false too, as there is nowhere to go.
    if (price.currency() == PlayerInfo::ResourceType::Gold && !price.canBePaid()) co_return co_await wantsTheShop();

    const auto reply = co_await Payment::charge<Http::Devil::DevilCardCapacityUpExecRequest>(price);
    // Negative codes lead back to the title; any other failure just ends here, with the capacity
    // unchanged.
    if (reply.code < 0) Common::Static::ReturnTitle();
    if (!reply) co_return false;
    devilBox().capacity_up = reply->capacity_up;
    devilBox().SetOwnDevilMax(step->after);
    co_await reads(GetText("devil_card_capacity_up_success", step->before, step->after));
    co_return false;
}

}  // namespace Ashgrove::Game
