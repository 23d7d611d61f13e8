/*
 * Confirms the removal of a worn stone. describe() shows the stone, the player's macca and the
 * cost, and keeps that cost for refusal(); carryOut() sends the request and brings the model up to
 * date from the reply.
 */
#include "game/scenes/Magatama/Remove/Control.h"

#include "game/features/event/balloons.h"

namespace Ashgrove::Scenes::Magatama::Remove {

void Control::describe() {
    using namespace Game::Facility::Serif;
    const auto content = view->fill<View>("Prefabs/Magatama/Remove/magatama_remove");
    showStone(*content->item, stone());
    showMacca(content->txtOwn, Game::PlayerInfo::Model::Macca());
    showMacca(content->txtDec, shownCost_ = cost());
    // No event and a discount of 0 both leave the balloon out. The sign is dropped, so -30 appears
    // as 30.
    if (const int discount = model().prices().removeEvent.value_or(0))
        Game::EventBonusBalloon::DiscountView::Create(std::abs(discount), content->eventRoot);
    present("magatama_remove_msg", GetBuildupConfirm(MagatamaDetach));
}

Routine Control::carryOut() {
    const auto reply = co_await ask(
        Http::Magatama::MagatamaRemoveRequest::Create(model().base_devil->uniq, stone()->part), {.indicator = false});
    if (!reply) co_return giveUp();
    model().OnMagaRemove(reply->result_devil, stone(), reply->makka);
    errand().isDone = true;
    leave();
}

Routine Control::explain() {
    if (co_await course->tell(14, {view->btnYes})) co_await leadToYes(15);
}

}  // namespace Ashgrove::Scenes::Magatama::Remove
