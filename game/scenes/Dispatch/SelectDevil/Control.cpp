/*
 * Lists the player's devils and sends the tapped one away or calls it home. The Model from the
 * argument is changed in place once the server has answered, then handed back by back(), so the
 * caller's copy is the same object.
 */
#include "game/scenes/Dispatch/SelectDevil/Control.h"

namespace Ashgrove::Scenes::Dispatch::SelectDevil {

Task<bool> Control::load() {
    dispatch_ = argument()->dispatch;
    co_return dispatch_ != nullptr;
}

void Control::open() {
    frame({.background = Common::Background::party,
           .title = "dispatch_select_title",
           .banner = "dispatch_select_msg",
           .back = true});
    openList();
}

Game::Devils Control::listed() {
    model.SortSelected(dispatch_->SelectedUniq());
    return model.Devils();
}

void Control::dress(Icon& icon) {
    const bool isAway = dispatch_->slotOf(icon.Devil()->uniq) >= 0;
    icon.SetSelected(isAway);
    icon.SetUnsetIcon(isAway);
}

Routine Control::send(int64_t uniq) {
    const int held = dispatch_->slotOf(uniq);
    const bool is_remove = held >= 0;
    // A devil that is away is taken out of its own slot, whichever slot was opened.
    const int slot = is_remove ? held : argument()->idx;
    // The request counts slots from 1, so idx 0 goes out as 1.
    const auto reply =
        co_await ask(Http::Dispatch::DispatchSetRequest::Create(slot + 1, int(is_remove), uniq), {.indicator = false});
    // Without a reply the model stays as it was and the list stays open.
    if (!reply) co_return;
    dispatch_->setSlot(slot, reply->dispt ? *reply->dispt : Dispatch::Model::Slot{is_remove ? 0 : uniq});
    dispatch_->setTask(reply->info);
    back();
}

}  // namespace Ashgrove::Scenes::Dispatch::SelectDevil
