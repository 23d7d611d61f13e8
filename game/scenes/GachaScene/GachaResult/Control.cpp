/*
 * Shows the whole draw and leaves on a tap, while long presses open a devil or a skill on top. In
 * a tutorial its step and the newest orders come first, and the offer is not opened; otherwise an
 * offer opens if it has any packs.
 */
#include "game/scenes/GachaScene/GachaResult/Control.h"

#include "game/common/session/Session.h"
#include "game/features/order/orders.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/Offer/Argument.h"

namespace Ashgrove::Scenes::GachaScene::GachaResult {

void Control::open() {
    model_ = argument()->model;
    // Setup works out the layout from the same model again, so the prefab and its items agree.
    view_ = create<View>(View::pathOf(View::layoutOf(*model_)));
    view_->Setup(*model_);
    view_->onClick = [this] { leave(); };
    view_->onLongPressDevil = [this](const Drawn& devil) { add(DevilSimple::Argument{.devil = devil}); };
    view_->onLongPressSkill = [this](const Game::Devil::SkillRef& skill) { add(DevilSkillSimple::Argument{skill}); };
}

Routine Control::begin() {
    if (model_->isTutorial()) {
        const engine::Hold hold;
        const auto ending = co_await Game::Tutorial::step(model_->inGameTutorial, 3, {view_->firstArchetypeMark()});
        Common::Context::RemoveInGameTutorialList(model_->inGameTutorial->id);  // the draw has ended it for the server
        co_await Game::Order::showNewest();
        if (ending) leave();
    } else if (model_->offer && !model_->offer->pcks.empty()) {
        add(Offer::Argument{model_->offer});
    }
}

}  // namespace Ashgrove::Scenes::GachaScene::GachaResult
