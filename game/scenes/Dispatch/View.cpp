/*
 * Draws the task and a growing grid of devil slots, and passes taps on through its actions.
 * ShowSlots adds icons until each devil has one, then sets them up by index; SetupTask redraws the
 * task on its own.
 */
#include "game/scenes/Dispatch/View.h"

#include "framework/ugui/Manager.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Dispatch {

void View::created() {
    btnReceive->onClick.add([this] { onClickReceive(); });
    anim->trigger("entry");
}

void View::addSlot() {
    const size_t slot = devilIcons_.size();
    // Each line holds four: slot 4 starts a new line at anchor 0, and slot 5 takes anchor 1 of it.
    if (slot % LineView::NUM == 0)
        lastLine_ = ZORNFW::uGUI::Manager::Create<LineView>("Prefabs/Dispatch/dispatch_list_line", {.root = content});
    const auto& anchor = lastLine_->anchors[slot % LineView::NUM];
    anchor->setActive(true);
    const auto icon = devilIcons_.emplace_back(Game::Devil::IconSBtnView::Create(nullptr, anchor));
    // The index can be captured for good, as icons are added at the end and not removed.
    icon->onClick = [this, slot](const Game::DevilRef&) { onSelectDevil(int(slot)); };
    icon->onLongPress = [this](const Game::DevilRef& devil) { onLongPressDevil(devil); };
}

void View::ShowSlots(const std::vector<Game::DevilRef>& devils) {
    while (devilIcons_.size() < devils.size()) addSlot();
    for (size_t slot = 0; slot < devils.size(); ++slot) {
        devilIcons_[slot]->Setup(devils[slot]);
        // An empty slot has no devil to give to onLongPressDevil.
        devilIcons_[slot]->SetLongPress(devils[slot] != nullptr);
    }
}

void View::SetupTask(const std::shared_ptr<Http::Dispatch::SCDispatchInfo>& info) {
    goTask->setActive(info != nullptr);
    goComplete->setActive(!info);
    txtTitle->setText(info ? GetText("dispatch_task_title", info->level) : GetText("dispatch_task_complete"));
    // Without a task the fields below keep their last contents.
    if (!info) return;
    txtTerms->setText(GetText("dispatch_task_terms", Common::Context::FindDevilRaceName(info->bonus_race)));
    txtProgressValue->setText(GetText("dispatch_task_progress_val", info->exp, info->exp_max));
    // A finished task fills the gauge whatever its numbers; otherwise 30 of 120 gives 0.25. The
    // max keeps an exp_max of 0 from dividing by zero.
    imgGauge->setFillAmount(info->isDone() ? 1 : float(info->exp) / float(std::max(info->exp_max, 1)));
    btnReceive->setInteractable(info->isDone());
    const auto prize = info->reward.empty() ? nullptr : info->reward[0];
    reward->node().setActive(prize != nullptr);
    // The prize is animated only if it differs from the one already shown.
    if (prize) reward->Setup(*prize, {.isAnim = !reward->shows(*prize)});
}

}  // namespace Ashgrove::Scenes::Dispatch
