/*
 * Plays the roulette and then shows the prize. begin() checks the slot, waits for the view's spin
 * and hands over to showResult(), which leaves once the dialog is answered. Leaving with a Result
 * is what lets the daily screen go on to the shop.
 */
#include "game/scenes/Daily/Prize/Control.h"

#include "game/common/ui/dialog/questions.h"

namespace Ashgrove::Scenes::Daily::Prize {

void Control::open() {
    frame({.background = Common::Background::menu});
    view_ = create<View>("Prefabs/Daily/Prize/daily_prize_ui");
    view_->Setup(argument()->prizes);
}

Routine Control::begin() {
    const auto given = argument();
    const size_t slot = size_t(given->get_prize_idx);
    // A negative index has become a huge one and is refused here too. It still leaves with a
    // Result, or the roulette would be visited again.
    if (slot >= std::min(given->prizes.size(), view_->slots()) || !given->prizes[slot]) co_return leave(Result{});
    co_await view_->spin(slot);
    act(showResult(*given->prizes[slot]));
}

Routine Control::showResult(Http::Prize::SCPrize prize) {
    co_await answerOf(ResultView::Create(prize));
    leave(Result{});
}

}  // namespace Ashgrove::Scenes::Daily::Prize
