/*
 * Animates the wheel and builds the dialog for the prize. spin() waits on a signal that an
 * animation event raises, so its end depends on the events in the clips and not on a fixed time.
 * skip_ is shared by the tap handler, the event handler and spin() itself.
 */
#include "game/scenes/Daily/Prize/View.h"

#include "engine/base/Signal.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/prizes.h"

namespace Ashgrove::Scenes::Daily::Prize {

// Fills as many slots as both lists have; a missing prize leaves its slot untouched.
void View::Setup(const Http::Array<Http::Prize::SCPrize>& shown) {
    for (size_t i = 0; i < std::min(prizes.size(), shown.size()); ++i)
        if (shown[i]) prizes[i]->Setup(*shown[i]);
    anim->trigger("entry");
    animBg->trigger("entry");
}

Routine View::spin(size_t slot) {
    // Adding 100 and dropping the first digit pads to two places: slot 3 gives 103, "03" and
    // "stop_03". This holds up to slot 99.
    const std::string stop = "stop_" + std::to_string(100 + slot).substr(1);
    const engine::Signal over;
    anim->onEvent.add([this, slot, over](const engine::AnimationEvent& event) {
        // From this event on a tap has no effect.
        if (event.number == CantBeSkipped) skip_ = true;
        if (event.number == Rests) prizes[slot]->Success();
        if (event.number == IsOver) over();
    });
    btn->onClick.add([this, stop] {
        // exchange() returns the old value and sets the flag, so only the first tap in time gets
        // past. The stop trigger is then cleared, lest it fire again after the jump.
        if (std::exchange(skip_, true)) return;
        ticking_.reset();
        anim->resetTrigger(stop);
        anim->play("daily_roulette_turns_" + stop, 0.95f);
    });
    ticking_.emplace(Sound::SE_SYS_CMN::DLY_ROULETTE_ANM01);
    co_await engine::seconds(0.5f);
    // A tap within the first half second has already started the stop, so it isn't triggered
    // again.
    if (!skip_) anim->trigger(stop);
    co_await over.wait();
    co_await engine::seconds(0.6f);  // for the frame to light up
}

Ref<ResultView> ResultView::Create(const Http::Prize::SCPrize& prize) {
    const auto view = ZORNFW::uGUI::Manager::Create<ResultView>("Prefabs/Daily/Prize/daily_prize_dialog",
                                                                {.layer = ZORNFW::uGUI::Layer::Overlay});
    Game::Prize::View::Create(prize, view->trsItemRoot, {.isAnim = true});
    view->Setup({.title = GetText("daily_prize_result"),
                 .msg = Common::Context::PrizeToName(prize),
                 .buttons = {Common::UI::Dialog::Button::Close()}});
    return view;
}

}  // namespace Ashgrove::Scenes::Daily::Prize
