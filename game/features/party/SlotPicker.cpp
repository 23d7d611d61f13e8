/*
 * Lets the player choose a devil for one slot. openPicker remembers the party and the slot, and
 * puts the slot's devil into model.top, which decides both the icon's mark and what a tap means. A
 * choice ends in finish with the server's party; without a reply the picker stays open.
 */
#include "game/features/party/SlotPicker.h"

#include "game/http/party/messages.h"

namespace Ashgrove::Game::Party {

void SlotPicker::openPicker(std::shared_ptr<SCParty> party, int slot, std::optional<Tab> tab) {
    // An empty record stands in for a missing party, so the code below needn't check for null.
    party_ = party ? party : std::make_shared<SCParty>();
    slot_ = slot;
    model.top = size_t(slot) < party_->devils.size() ? party_->devils[size_t(slot)] : 0;
    frame({.tab = tab,
           .background = Common::Background::party,
           .title = "devil_select_title",
           .banner = "devil_select_msg",
           .back = true});
    openList();
}

void SlotPicker::dress(Icon& icon) { icon.SetUnsetIcon(icon.Devil()->uniq == model.top); }

Routine SlotPicker::choose(DevilRef devil) {
    const auto reply =
        co_await ask(Http::Party::PartySetRequest::Create(devil->uniq, party_->idx, slot_, devil->uniq != model.top));
    if (reply) finish(reply->party);
}

Routine SlotPicker::teach(Tutorial::Lesson lesson, int part, int64_t devil) {
    model.SortTop(devil);
    redress();
    if (!co_await Tutorial::step(lesson, part, {listView()->grid->icon(0)})) co_return;
    // Changes only the record at hand and sends no request; a party too short to have the lesson's
    // slot is handed back as it was.
    if (devil != 0 && party_->devils.size() > lessonSlot) party_->devils.entries()[lessonSlot] = devil;
    finish(party_);
}

}  // namespace Ashgrove::Game::Party
