/*
 * Shows the parties one at a time and sends the player to the devil picker to fill a slot. The
 * picker's party comes back through receive(), goes into the model in load(), and the model is
 * handed to the caller in back(). A due lesson is played in two halves, one on each side of that
 * trip.
 */
#include "game/scenes/Edit/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/order/orders.h"
#include "game/scenes/DevilSelect/Argument.h"

namespace Ashgrove::Scenes::Edit {

namespace Tutorial = Game::Tutorial;

void Control::receive(const Handover& result) {
    if (const auto picked = result.as<DevilSelect::Result>()) picked_ = picked->party;
}

Task<bool> Control::load() {
    given_ = argument();
    if (given_->model) adopt(given_->model);
    if (!co_await fetch(true)) co_return false;
    model->Update(picked_);
    co_return true;
}

void Control::open() {
    frame({.tab = Tab::Party,
           .music = "bgm_home",
           .background = Common::Background::party,
           .title = "edit_title",
           .banner = "edit_msg",
           .back = true});
    gestures.onClickDevil = [this](const PartyRef& party, int slot) { pickDevil(party->idx, slot); };
    view_ = create<Game::Party::EditView>("Prefabs/Edit/edit_ui");
    // Noted in the argument, so the same party is shown when the screen is built again after the
    // picker.
    view_->onShift = [this](int place) { given_->idx = place; };
    view_->Setup(model->Parties(), given_->idx, gestures);
}

void Control::back() { leave(Result{{model}}); }

void Control::pickDevil(int partyIdx, int slot, Lesson lesson) {
    go(DevilSelect::Argument{.idx = slot,
                             .party = model->GetSCParty(partyIdx),
                             .igt = std::move(lesson),
                             .tutorialPartyDevil = model->tutorialPartyDevil});
}

Routine Control::begin() {
    // The cast also turns a negative idx away, as it becomes a huge number.
    if (Tutorial::isDue(given_->igt) && size_t(given_->idx) < model->Parties().size()) act(teach(given_->igt));
    return {};
}

// The picker plays the part between these.
Routine Control::teach(Lesson lesson) {
    const auto slot = view_->page()->slots[Game::Party::lessonSlot];
    if (!co_await Tutorial::step(lesson, picked_ ? 4 : 2, {slot})) co_return;
    // given_->idx is a place in the list, while the picker needs the party's own idx. The lesson
    // goes on at step 4 once picked_ is set.
    if (!picked_) co_return pickDevil(model->Parties()[size_t(given_->idx)]->idx, Game::Party::lessonSlot, lesson);
    co_await Tutorial::finish(lesson);
    co_await Game::Order::showNewest();
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Edit
