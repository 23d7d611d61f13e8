/*
 * Runs the panel of the player's next task: folding it, opening the list of its category, and
 * receiving prizes. Most taps become routines that go through act, one at a time. What the server
 * replies goes into model_ first, and the panel and the list are then filled from there. The list
 * lies on a layer of its own, so it is closed by hand whenever the panel is done with it.
 */
#include "game/scenes/Home/challenge/Control.h"

#include "engine/animation/waits.h"
#include "engine/canvas/Hold.h"
#include "game/common/connect/ask.h"
#include "game/common/labels/prizes.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/returns.h"
#include "game/features/menu/Transition.h"
#include "game/features/order/orders.h"
#include "game/features/prize/prizes.h"
#include "game/scenes/Help/Argument.h"

namespace Ashgrove::Game::ChallengeTask {

Ref<Control> Control::Create(const std::shared_ptr<SCChallengeTask>& task, int rewardNum, const Ref<Node>& parent) {
    if (!task) return {};
    const auto widget =
        ZORNFW::uGUI::Manager::Create<Control>("Prefabs/ChallengeTask/challenge_task_ui", {.root = parent});
    // The model must be there before openPanel runs, since the panel is filled from it.
    widget->model_ = {task, rewardNum};
    widget->listen();
    widget->run(widget->openPanel());
    return widget;
}

Tutorial::Targets Control::tutorialTargets() const { return {spotlight, {&node(), "tutorial_tgt_wipe_0"}}; }

void Control::listen() {
    btnOpen->onClick.add([this] { act(fold(false)); });
    taskView->btnClose->onClick.add([this] { act(fold(true)); });
    taskView->btnQuestList->onClick.add([this] { act(openList()); });
    taskView->btnHelp->onClick.add([this] { Sys::Scene::Manager::Add(Scenes::Help::Argument{model_.task->url}); });
    taskView->onJump = [](const SCChallengeTask& task) { Transition::Change(task.trns); };
    taskView->onReceive = [this](const SCChallengeTask& task) { act(receive(task)); };
}

// An action that comes while another runs is dropped, not queued, so a double tap on receive asks
// the server once.
void Control::act(Routine action) {
    if (!action_.isRunning()) action_ = run(acting(std::move(action)));
}

Routine Control::acting(Routine action) {
    // Lives in this routine's frame, and so until the action has ended.
    const engine::Hold hold;
    co_await std::move(action);
}

// Needs a task in the model. Each opening fills the panel anew, so what changed while it was
// closed shows.
Routine Control::openPanel() {
    taskView->node().setActive(true);
    taskView->show(model_);
    co_await engine::played(taskView->animTaskView, "open");
}

Routine Control::closePanel() {
    // The node stays active until the animation has ended, or the closing would not be seen.
    co_await engine::played(taskView->animTaskView, "close");
    taskView->node().setActive(false);
}

Routine Control::fold(bool isFolded) {
    btnOpen->node().setActive(isFolded);
    co_await (isFolded ? closePanel() : openPanel());
}

Routine Control::openList() {
    const auto reply = co_await ask(Http::ChallengeTask::ChallengeTaskRequest::Create());
    if (!reply) co_return;
    model_.take(reply->category);
    taskView->SetBadge(model_.rewardNum);
    list_ = ZORNFW::uGUI::Manager::Create<ListView>("Prefabs/ChallengeTask/challenge_task_list",
                                                    {.layer = ZORNFW::uGUI::Layer::Overlay});
    list_->onClose = [this] { closeList(); };
    list_->onJump = [this](const SCChallengeTask& task) {
        // A task that leads nowhere leaves the list open.
        if (!task.trns) return;
        closeList();
        Transition::Change(task.trns);
    };
    list_->onReceive = taskView->onReceive;
    // Setup hands the list's onJump and onReceive on to its rows, so both must be set by now.
    list_->Setup(model_);
}

void Control::closeList() {
    // list_ is emptied first, so a further call, such as the one from destroyed, does nothing.
    if (const auto list = std::exchange(list_, {})) list->node().destroy();
}

// The task is a copy, since the row it came from may be destroyed during the waits.
Routine Control::receive(SCChallengeTask task) {
    const auto reply = co_await ask(Http::ChallengeTask::ChallengeTaskReceiveRequest::Create(task.id, 0));
    // A failure with a code of 0 or less goes back to the title. One with a positive code just
    // ends here, with the model unchanged.
    if (!reply && reply.code <= 0) Common::Static::ReturnTitle();
    if (!reply) co_return;
    model_.UpdateReceive(*reply, task.id);
    if (task.prize) Prize::credit(*task.prize);
    co_await closePanel();
    const std::string name = task.prize ? Common::Context::PrizeToName(*task.prize) : "";
    co_await reads(name.empty() ? "" : GetText("challenge_task_task_clear", name, task.prize->num));
    // The list goes before the dialog of a finished category, and also when no task is left.
    // Otherwise it stays and is filled again below.
    if (!reply->txt_clear.empty() || !model_.task) closeList();
    if (!reply->txt_clear.empty()) co_await answerOf(ClearDialogView::Create(reply->txt_clear, reply->img_clear));
    if (list_) list_->Setup(model_);
    if (model_.task) co_await openPanel();
    co_await Order::showNewest();
}

void list(Catalogue& all) { all.components<Control, ItemView, TaskView, ListView, ClearDialogView>(); }

}  // namespace Ashgrove::Game::ChallengeTask
