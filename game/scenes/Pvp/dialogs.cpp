/*
 * Builds the two dialogs over the lobby. The reload dialog's Create picks the free or the paid
 * form by comparing client time with free_update_time, and in the paid form update() counts down
 * until it closes the dialog. The reward dialog adds one row for each entry of reward_list, and
 * each row fills its own tier, name and prizes.
 */
#include "game/scenes/Pvp/dialogs.h"

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/features/prize/View.h"
#include "game/features/pvp/tiers.h"

namespace Ashgrove::Scenes::Pvp {

Ref<ReloadDlgView> ReloadDlgView::Create(const Http::Pvp::PvpOpponentGetResponse& opponents) {
    using Common::UI::Dialog::Button;
    const auto view = ZORNFW::uGUI::Manager::Create<ReloadDlgView>("Prefabs/Pvp/pvp_reload_dlg",
                                                                   {.layer = ZORNFW::uGUI::Layer::Overlay});
    // In the free form endTime_ stays 0, so isPay() is false and update() returns at once.
    if (ZORNFW::Common::Time::Manager::clientTime() >= opponents.free_update_time) {
        view->Setup({.msg = GetText("pvp_reload_dlg_free_title"), .buttons = Button::OkCancel()});
        view->txtCount->setText(GetText("pvp_reload_dlg_free_count"));
        return view;
    }
    const Button close{.size = Common::UI::ButtonCommon::Size::Medium, .text = GetText("pvp_reload_dlg_close")};
    view->Setup({.msg = GetText("pvp_reload_dlg_title"), .buttons = {close}});
    view->addPrice(GetText("pvp_reload_dlg_update"), Game::Payment::Price::cp(opponents.update_point));
    // Setting the end time is what makes isPay() true. It must come before the update() below,
    // which fills in the count at once.
    view->endTime_ = opponents.free_update_time;
    view->update();
    return view;
}

void ReloadDlgView::update() {
    if (!isPay() || IsClosing()) return;
    // Times are in milliseconds: 125000 left gives 125 seconds, shown as 2 and 5.
    const int64_t left = endTime_ - ZORNFW::Common::Time::Manager::clientTime();
    if (left <= 0) return Close(HasBecomeFree);
    txtCount->setText(GetText("pvp_reload_dlg_count", left / 1000 / 60, left / 1000 % 60));
}

void ItemRewardView::Setup(const Http::Pvp::SCReward& reward, bool isPlayers) {
    const auto* tier = Game::Pvp::findTier(reward.tier);
    Game::Pvp::IconTierView::Create(reward.tier, tier ? tier->need_point : 0, trsTierRoot, true);
    txtTierName->setText(tier ? tier->name : "");
    goNow->setActive(isPlayers);
    // Prizes beyond the number of places in the prefab are dropped.
    for (size_t place = 0; const auto& prize : reward.rewards)
        if (place < items.size()) Game::Prize::View::Create(prize, items[place++], {.isAnim = true});
}

Ref<RewardDlgView> RewardDlgView::Create(const Http::Pvp::PvpResponse& standing) {
    using ZORNFW::uGUI::Manager;
    const auto view =
        Manager::Create<RewardDlgView>("Prefabs/Pvp/pvp_reward_dlg", {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->Setup({.title = GetText("pvp_reward_title"),
                 .msg = GetText("pvp_reward_msg"),
                 .buttons = {Common::UI::Dialog::Button::Close()},
                 .size = Common::UI::Dialog::Size::None});
    for (const auto& reward : standing.reward_list)
        Manager::Create<ItemRewardView>("Prefabs/Pvp/item_reward", {.root = view->trsContainsRoot})
            ->Setup(reward, reward.tier == standing.tier);
    return view;
}

}  // namespace Ashgrove::Scenes::Pvp
