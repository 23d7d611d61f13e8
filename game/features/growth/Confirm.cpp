/*
 * Opens the question's view and brings both ways of saying yes, the button and the lesson, to
 * agree, which asks for a refusal again before carryOut starts.
 */
#include "game/features/growth/Confirm.h"

#include "game/common/ui/dialog/questions.h"
#include "game/features/growth/widgets.h"

namespace Ashgrove::Game::Growth {

void Confirm::open() {
    // Not in the overlay layer, where it would cover its own frame.
    view = own(ZORNFW::uGUI::Manager::Create<ConfirmView>("Prefabs/Buildup/confirm_ui", {.layer = Layer::UI}));
    view->onClickYes = [this] { act(agree()); };
    view->onClickNo = [this] { back(); };
    view->addScene = [this](const Sys::Scene::Destination& to) { add(to); };
    // Comes last because it fills the view made above and ends in present, which needs that view.
    describe();
}

void Confirm::present(const Facility::Serif::Data& line, Frame::Parts parts) {
    view->Setup(line);
    parts.back = true;
    frame(std::move(parts));
}

Routine Confirm::agree() {
    if (!tellRefusal(refusal())) co_await carryOut();
}

Routine Confirm::leadToYes(int part) {
    if (co_await course->leads(part, {view->btnYes})) co_await agree();
}

}  // namespace Ashgrove::Game::Growth
