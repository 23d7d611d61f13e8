/*
 * Runs the hub where the player picks a way to fuse, and registers the screens and components of
 * the fusion. load asks the server for the current state and puts the manager and the course into
 * the hall; open adds the stage and wires the buttons. The screens opened from here receive a copy
 * of the hall, whose pointers lead to the same manager, stage and course. A lesson leads to these
 * screens step by step instead of waiting for a free choice.
 */
#include "game/scenes/Fusion/Control.h"

#include "engine/templates/Template.h"
#include "game/common/connect/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/Manager.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/facility/upgrade.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Fusion/Argument.h"
#include "game/scenes/Fusion/ChangeDevil/Control.h"
#include "game/scenes/Fusion/Chart/Control.h"
#include "game/scenes/Fusion/Confirm/Control.h"
#include "game/scenes/Fusion/Devil/Control.h"
#include "game/scenes/Fusion/DoFusion/Control.h"
#include "game/scenes/Fusion/FromIngredient/Control.h"
#include "game/scenes/Fusion/FromResult/Control.h"
#include "game/scenes/Fusion/FusionResult/Control.h"
#include "game/scenes/Fusion/Multi/Control.h"
#include "game/scenes/Fusion/SelectResult/Control.h"
#include "game/scenes/Fusion/View3D.h"
#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion {

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Fusion::FusionRequest::Create());
    // Without a reply the load ends before the devil box, the course or the manager has been
    // touched.
    if (!reply) co_return turnsBack();
    Game::devilBox().SetOwnDevils(reply->stock, reply->devil_max);  // whose records the manager takes over
    hall_.course->begin(reply->igt, reply->tut_ingr_devils);
    hall_.fusionMng = std::make_shared<Manager>(*reply);
    publish(*hall_.fusionMng);
    co_return co_await needs({"fusion.scene"});
}

void Control::open() {
    namespace Lock = Server::Define::LockMenu;
    node().add<Game::Facility::Serif::Voices>();
    hall_.stage = own(engine::Template::find("fusion")->create(&node()))->get<View3D>();
    // This setting is global and outlives the screen, so end has to switch it on again.
    Common::Context::SetEnableClearCamera(false);

    view_ = create<View>("Prefabs/Fusion/separate_fusion_ui");
    view_->Setup(Common::Context::IsLock(Lock::FACILITY_FUSION), Common::Context::IsLock(Lock::FACILITY_FUSION_MULTI));
    // This button opens no screen; it only unfolds the ways of fusing two. The others build their
    // argument at the tap, with the hall as it is by then.
    view_->two.btn->onClick.add([this] { act(unfold()); });
    view_->ingredient.btn->onClick.add([this] { act(follow(view_->ingredient, FromIngredient::Argument{hall_})); });
    view_->result.btn->onClick.add([this] { act(follow(view_->result, FromResult::Argument{hall_})); });
    view_->multi.btn->onClick.add([this] { act(follow(view_->multi, Multi::Argument{hall_})); });
    view_->btnLockMulti->onClick.add([this] { act(explainLock()); });
    view_->btnUpgrade->Setup([this] { act(raise()); }, false);
}

void Control::show() {
    auto parts = frameOf("fusion_title", "fusion_msg");
    parts.music = "bgm_fusion";
    // During a lesson the tab, the chat and the master are left out. The master is made only once,
    // though show may run again.
    if (!hall_.course->isOn()) {
        parts.tab = Tab::Facility;
        parts.chat = Chat::Normal;
        if (!master_) master_ = showMaster(view_->charaRoot, Game::Facility::Serif::GetFusionEntry());
    }
    frame(parts);
    view_->Show(view_->menuState());
    view_->btnUpgrade->SetBadge(Game::Upgrade::CanUpgrade(hall_.fusionMng->Facility()));
}

Routine Control::begin() {
    if (hall_.course->isOn()) act(teach());
    return {};
}

Routine Control::unfold() {
    co_await view_->press(view_->two);
    view_->Show(View::MenuState::Double);
}

// Both parameters are taken by value because the routine goes on after the call that started it:
// the destination is a temporary of the click handler and is still needed once the press has been
// awaited.
Routine Control::follow(View::Way way, Sys::Scene::Destination to) {
    co_await view_->press(way);
    add(to);
}

Routine Control::explainLock() {
    namespace Dialog = Common::UI::Dialog;
    co_await choice(
        {.msg = GetText("fusion_multi_locked"), .buttons = {Dialog::Button::Ok()}, .size = Dialog::Size::S});
}

Routine Control::teach() {
    co_await hall_.course->share(*this, explain());
    // The frame was set up without tab, chat and master while the course was on, so show runs
    // again to take its present state into account. A hub that is already being left is not drawn
    // anew.
    if (!isLeaving()) show();
}

Routine Control::explain() {
    // The lesson on recipes needs one tap and ends here. The other one first tells something, then
    // leads through two taps: one to unfold the ways of two, one to open the choice by ingredient.
    if (hall_.course->isOn(Server::Define::Tutorial::INGAME_DEVIL_FUSION_MULTI)) {
        if (co_await hall_.course->leads(1, {view_->multi.btn})) add(Multi::Argument{hall_});
        co_return;
    }
    if (!co_await hall_.course->tell(1)) co_return;
    const Game::Tutorial::Target two{view_->two.btn, [this] { view_->Show(View::MenuState::Double); }};
    if (co_await hall_.course->leads(2, {two, view_->ingredient.btn})) add(FromIngredient::Argument{hall_});
}

// A new level brings new terms, so the hub begins anew.
Routine Control::raise() {
    if (co_await Game::Upgrade::offer(hall_.fusionMng->Facility())) change(Attribute::NoReturn(Argument()));
}

void Control::back() {
    // Back first folds the ways of two up again; only from the top menu does it leave the hub.
    if (view_->menuState() == View::MenuState::Double) return view_->Show(View::MenuState::Top);
    leave();
}

void Control::end() { Common::Context::SetEnableClearCamera(true); }

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Devil::Control>();
    all.screen<FromIngredient::Control>();
    all.screen<Chart::Control>();
    all.screen<FromResult::Control>();
    all.screen<SelectResult::Control>();
    all.screen<Multi::Control>();
    for (const Steps& steps : {ofTwo, byRecipe}) {
        // Both kinds of fusion share these three classes, so each class is entered twice, under
        // the name that its Steps give. Whoever opens one has to pass a name from the same Steps,
        // as the confirmation does with doFusion.
        all.screen<ChangeDevil::Control>(steps.changeDevil);
        all.screen<Confirm::Control>(steps.confirm);
        all.screen<DoFusion::Control>(steps.doFusion);
    }
    all.screen<FusionResult::Control>();

    all.components<View, View3D, Timeline, FuseButton, ResultCard, Preview>();
    all.components<FromIngredient::View, Confirm::View, DoFusion::View>();
    all.components<FromResult::View, FromResult::LineView, SelectResult::View, SelectResult::ItemView>();
    all.components<Multi::View, Multi::ItemView, Chart::View, Chart::ItemView, Chart::ChartScroll>();
}

}  // namespace Ashgrove::Scenes::Fusion
