/*
 * Runs the dispatch screen around one model, which holds the server's last reply. The model
 * travels with the player to the devil selection and the details, and receive takes it back, so
 * that load needn't ask again. Each request that changes something updates the model first and
 * then calls dress, which redraws the slots, the task and the upgrade badge from it. Meanwhile
 * watchSlots keeps looking for devils that are due.
 */
#include "game/scenes/Dispatch/Control.h"

#include "engine/world/waits.h"
#include "framework/time/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/SE.h"
#include "game/features/devillist/Model.h"
#include "game/features/facility/upgrade.h"
#include "game/features/prize/prizes.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Devil/Argument.h"
#include "game/scenes/Dispatch/SelectDevil/Argument.h"
#include "game/scenes/Dispatch/SelectDevil/Control.h"

namespace Ashgrove::Scenes::Dispatch {

void Control::receive(const Handover& result) {
    // The details screen wraps what it was given in its own result, so the model is taken out of
    // arg there and straight from the handover otherwise. If neither holds one, model_ stays as it
    // is.
    const auto details = result.as<Devil::Result>();
    if (const auto kept = (details ? details->arg : result).as<Model>()) model_ = kept;
}

Task<bool> Control::load() { co_return model_->res || co_await fetch(); }

Task<bool> Control::fetch() {
    const auto reply = co_await ask(Http::Dispatch::DispatchRequest::Create());
    if (reply) model_->Initialize(reply);
    co_return reply != nullptr;
}

void Control::open() {
    frame({.music = "bgm_facility",
           .background = Common::Background::party,
           .title = "dispatch_title",
           .banner = "dispatch_info_msg",
           .hint = "dispatch_info",
           .back = true});
    view_ = create<View>("Prefabs/Dispatch/dispatch_ui");
    view_->onSelectDevil = [this](int slot) { go(SelectDevil::Argument{slot, model_}); };
    view_->onLongPressDevil = [this](const Game::DevilRef& devil) { showDevil(devil); };
    view_->onClickReceive = [this] { act(collect()); };
    view_->btnUpgrade->Setup([this] { act(raise()); }, false);
    dress();
}

Routine Control::begin() {
    // The lesson is awaited, so no slot is refreshed until it is over.
    if (const auto lesson = model_->res->igt; lesson && lesson->id == Server::Define::Tutorial::INGAME_DISPATCH)
        co_await Game::Tutorial::teach(lesson, {view_->slotsPanel, view_->taskPanel, view_->btnUpgrade});
    co_await watchSlots();
}

void Control::dress() {
    view_->ShowSlots(model_->SelectedDevils());
    view_->SetupTask(model_->res->info);
    view_->btnUpgrade->SetBadge(Game::Upgrade::CanUpgrade(model_->res->facility));
}

void Control::showDevil(const Game::DevilRef& devil) {
    // This list is made just for the details screen, sorted and filtered under the "dispatch"
    // name; the pressed devil is passed along for the order.
    Game::DevilList::Model box("dispatch");
    box.SortAndFilter();
    go(Devil::Argument{.selected = devil->uniq, .devils = box.GetOrderedDevilsWith(devil), .arg = model_});
}

// Asks for each devil whose time has come, and for none more than once a second.
Routine Control::watchSlots() {
    // The first pass runs at once, and a second goes by after each one. The loop has no end of its
    // own.
    for (;; co_await engine::seconds(1))
        for (size_t index = 0; index < model_->res->selected.size(); ++index) {
            const auto slot = model_->res->selected[index];
            // Empty slots and those without a next time are passed over. While the screen isn't in
            // control nothing is asked, and a devil that falls due meanwhile is picked up in a
            // later pass.
            if (!slot || slot->uniq == 0 || slot->next_exp_time == 0 || !isInControl()) continue;
            if (slot->next_exp_time <= ZORNFW::Common::Time::Manager::clientTime()) co_await refresh(slot->uniq);
        }
}

Routine Control::refresh(int64_t uniq) {
    // Lasts until the routine returns, so it spans the request and the redraw.
    const engine::Hold hold;
    const auto reply = co_await ask(Http::Dispatch::DispatchDevilUpdateRequest::Create(uniq), {.indicator = false});
    // Without a reply the screen is left, as in collect and raise.
    if (!reply) co_return back();
    model_->UpdateDevil(*reply);
    dress();
}

Routine Control::collect() {
    const auto reply = co_await ask(Http::Dispatch::DispatchRewardRequest::Create(), {.indicator = false});
    if (!reply) co_return back();
    // The new task has to be in the model before dress, which draws it from there.
    model_->setTask(reply->info);
    Game::Prize::credit(reply->item);
    dress();
    view_->PlayReceived();
    Common::SE::Play(Common::SE::Cue::DispatchGet);
    co_await showPrizes(reply->item, GetText("dispatch_task_reward"));
}

Routine Control::raise() {
    // Without a facility, or if the offer comes to nothing, the screen stays as it was.
    if (!model_->res->facility || !co_await Game::Upgrade::offer(model_->res->facility)) co_return;
    // An upgrade has the whole state fetched anew instead of patching the model.
    if (!co_await fetch()) co_return back();
    dress();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<SelectDevil::Control>();
    all.components<View, LineView>();
}

}  // namespace Ashgrove::Scenes::Dispatch
