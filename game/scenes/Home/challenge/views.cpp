/*
 * Draws the challenge tasks: the panel with the current one, the list of a category, and the
 * dialog for a finished one. ItemView fills a single task, and both the panel and the rows of the
 * list use it for that. Taps leave through onJump, onReceive and onClose, which the owner sets.
 */
#include "game/scenes/Home/challenge/views.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/Badge.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Game::ChallengeTask {

namespace {

void showCategory(const Ref<engine::RawImage>& rimg, const std::string& image) {
    // Without a name the picture stays as it is.
    if (image.empty()) return;
    Common::UI::ImageLoader::Request(rimg, GetImageFilePath(Common::Static::Icon::ChallengeTaskClear, image));
}

}  // namespace

// The listeners read the action and task_ at the tap, so both may be set after this, and Setup may
// change the task later.
void ItemView::created() {
    btnJump->onClick.add([this] { onJump(task_); });
    btnReceive->onClick.add([this] { onReceive(task_); });
}

void ItemView::Setup(const SCChallengeTask& task, int index) {
    task_ = task;
    txtTitle->setText(task.title);
    txtAchvValue->setText(GetText("challenge_task_progress", task.numer, task.denom));
    // 3 of 4 fills 0.75 of the gauge. A denom of 0 leaves it empty instead of dividing by zero.
    imgAchvGauge->setFillAmount(task.denom == 0 ? 0 : float(task.numer) / float(task.denom));
    // This text is optional. The index counts from 0, so the first task is shown as 1.
    if (txtChallengeNo) txtChallengeNo->setText(GetText("challenge_task_challenge_no", index + 1));
    // Setup can run again on the same view, and the old prize would otherwise stay beside the new
    // one.
    Utility::ObjectUtil::destroyChildrenNow(*trsItemRoot);
    if (task.prize) Prize::View::Create(*task.prize, trsItemRoot, {.isAnim = true});
    // The state decides which one of these three is shown, so a prize can't be asked for before it
    // is achieved or after it is received.
    btnJump->node().setActive(task.state == Http::ChallengeTask::PROGRESS);
    btnReceive->node().setActive(task.state == Http::ChallengeTask::ACHIEVED);
    goReceivedRoot->setActive(task.state == Http::ChallengeTask::RECEIVED);
}

// The model must have a task, as it is read without a check.
void TaskView::show(const Model& model) {
    Setup(*model.task, 0);
    btnHelp->setInteractable(!model.task->url.empty());
    SetBadge(model.rewardNum);
}

void TaskView::SetBadge(int count) {
    // The old badge goes first, so a count of 0 leaves none.
    Utility::ObjectUtil::destroyChildrenNow(*trsBadgeRoot);
    if (count > 0) Common::UI::Badge::Create(count, trsBadgeRoot);
}

void ListView::created() {
    mount();
    Common::UI::ButtonBack::Create(&node())->onClick = [this] { onClose(); };
}

// Can be called again after a prize is received: the old rows are destroyed and made anew. Without
// a category the list stays as it was.
void ListView::Setup(const Model& model) {
    if (!model.category) return;
    txtTitle->setText(model.category->title);
    showCategory(rimg, model.category->img);
    Utility::ObjectUtil::destroyChildrenNow(*trsContent);
    for (const auto& [task, index] : model.listSorted) {
        const auto item =
            ZORNFW::uGUI::Manager::Create<ItemView>("Prefabs/ChallengeTask/challenge_task_item", {.root = trsContent});
        item->Setup(*task, index);
        item->onJump = onJump;
        item->onReceive = onReceive;
    }
}

// The title given here is shown as the message, under a fixed heading.
Ref<ClearDialogView> ClearDialogView::Create(const std::string& title, const std::string& image) {
    namespace Dialog = Common::UI::Dialog;
    const auto view = ZORNFW::uGUI::Manager::Create<ClearDialogView>(
        "Prefabs/ChallengeTask/challenge_task_clear_dialog", {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->Setup({.title = GetText("challenge_task_complete"),
                 .msg = title,
                 .buttons = {Dialog::Button::Close()},
                 .size = Dialog::Size::None});
    showCategory(view->rimg, image);
    return view;
}

}  // namespace Ashgrove::Game::ChallengeTask
