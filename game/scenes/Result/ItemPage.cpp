/*
 * Lays out the page of what a battle has brought. present() chooses the form by the kind of
 * battle: secret dungeon, gate keeper, arena or ordinary quest. Rows are created from prefabs
 * under trsContainsRoot in the order they are to be read, and the drops and helpers are kept in
 * drops_ and assists_. Taps on them go out through the page's actions, and the owner reaches back
 * in with firstDrop() and SetFriendOfferDone().
 */
#include "game/scenes/Result/ItemPage.h"

#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/battle/rules/GameManager.h"
#include "game/features/prize/RewardDialog.h"
#include "game/http/define/Game.h"
#include "game/scenes/Result/arenaRows.h"
#include "game/scenes/Result/foes.h"
#include "game/scenes/Result/gains.h"

namespace Ashgrove::Scenes::Result {

// Outcome and battle are taken by value so that they live on while the routine waits.
Routine ItemPage::present(Outcome outcome, std::shared_ptr<const Battle::GameManager> battle) {
    const Battle::Model& model = battle->model;
    if (model.IsSecretDungeon()) {
        addRow("item_page_secret_dungeon")
            ->get<ItemPageSecretDungeonView>()
            ->Setup(model, battle->data.Enemy.DeadTotal);
        co_await engine::seconds(0.4f);
        showDrops(outcome);
    } else if (model.IsGateKeeper()) {
        addRow("item_page_gate_keeper")->get<ItemPageGateKeeperView>()->Setup(model);
    } else if (outcome.pvp) {
        co_await presentArena(outcome);
    } else {
        addRewards(outcome);
    }
}

Ref<Node> ItemPage::addRow(const std::string& name, const Ref<Node>& parent) {
    // Without a parent the row goes straight into the page's container.
    return ZORNFW::uGUI::Manager::Create("Prefabs/Result/" + name, {.root = parent ? parent : trsContainsRoot});
}

void ItemPage::addTitle(const char* key) {
    addRow("result_row_title")->get<RowTitleView>()->titleName->setText(GetText(key));
}

void ItemPage::addDrops(const Outcome& outcome, const char* title, bool canSell) {
    constexpr size_t ROW_NUM = 4;
    const SCReward& reward = *outcome.reward;
    Ref<Node> row;
    for (size_t index = 0; index < reward.item.size(); ++index) {
        const auto& prize = reward.item[index];
        // An empty entry takes no place on the page, though it still counts in index.
        if (!prize) continue;
        // The title waits for the first real drop, so a battle without any leaves no bare heading.
        if (drops_.empty()) addTitle(title);
        // Counts the drops placed, not the index, so rows have no gaps: the first and the fifth
        // drop, at sizes 0 and 4, each begin a row.
        if (drops_.size() % ROW_NUM == 0) row = addRow("result_row_item");
        const Ref<DropView> drop = drops_.emplace_back(addRow("result_drop", row)->get<DropView>());
        drop->icon->Setup(*prize, {.isAnim = true, .nameDisp = true});
        // Tags refer to the position in reward.item, so index is right here and drops_.size()
        // would not be.
        if (const auto tag = reward.item_tag.find(&Http::Result::SCItemTag::item_index, int64_t(index)))
            ItemTag::Create(*tag, prize->type == Server::Define::Game::PRIZE_TYPE_DEVIL, drop->trsTag);
        // Only drops that carry a magatama get the handlers below, and only if the caller allows
        // selling.
        if (!canSell || !prize->mgtm) continue;
        drop->icon->onClick =
            drop->icon->onLongPress = [this, stone = prize->mgtm, drop](const auto&) { onClickMagatama(stone, drop); };
        if (outcome.is_magatama_max) drop->showSale(DropView::Sale::Sold);
    }
}

void ItemPage::addRewards(const Outcome& outcome) {
    addDrops(outcome, "battle_result_title_item", true);
    if (drops_.empty()) addRow(outcome.reward->assist.empty() ? "result_no_item_assist" : "result_no_item");
    for (const Assist& assist : outcome.reward->assist) {
        // A helper without a user gets no row, and a list of only such helpers gets no title.
        if (!assist.user) continue;
        if (assists_.empty()) addTitle("battle_result_title_assist");
        const auto row = addRow("result_assist")->get<RowAssistView>();
        row->Setup(assist);
        // The handlers copy the helper, as the outcome may be gone when a tap comes.
        row->onClickFriendOffer = [this, assist] { onClickFriendOffer(assist); };
        row->onClickDevil = [this, assist] { onAssistDevil(assist); };
        assists_.push_back(row);
    }
}

Routine ItemPage::presentArena(Outcome outcome) {
    using Game::RewardDialog::Type;
    // Refers into the routine's own copy of the outcome, so it stays valid across the waits below.
    const Http::Battle::SCPvp& pvp = *outcome.pvp;
    std::vector<Routine> plays;
    addTitle("battle_result_pvp_title_tier");
    plays.push_back(addRow("result_pvp_row_item")->get<PvpRowView>()->showTier(pvp));
    // The daily bonus has a row only if this battle has moved its count.
    if (pvp.daily_bonus_before != pvp.daily_bonus_after) {
        addTitle("battle_result_pvp_title_daily_bonus");
        plays.push_back(addRow("result_pvp_row_item")->get<PvpRowView>()->showDailyBonus(pvp));
    }
    addDrops(outcome, "battle_result_pvp_title_item", true);

    // Waited for only now, so that the drops are already laid out while the rows play, and the
    // reward dialog comes after all of them.
    for (Routine& play : plays) co_await std::move(play);
    if (!pvp.daily_bonus_reward) co_return;
    co_await engine::seconds(0.5f);
    // A count of 3 picks the dialog for three; any other count picks the one for seven.
    co_await Game::RewardDialog::show(
        pvp.daily_bonus_reward, {.type = pvp.daily_bonus_after == 3 ? Type::PvpDailyBonus3 : Type::PvpDailyBonus7});
}

void ItemPage::SetFriendOfferDone(int userId) {
    // Marks each row of this user, in case the same helper is listed more than once.
    for (const auto& row : assists_)
        if (row->UserID() == userId) row->SetFriendEnable(true);
}

// Searches in the order of display and gives an empty Ref if nothing fits, so callers must check
// the result.
Ref<DropView> ItemPage::firstDrop(const std::function<bool(const Http::Prize::SCPrize&)>& fits) const {
    const auto found = std::ranges::find_if(drops_, [&](const auto& drop) { return fits(drop->icon->prize()); });
    return found == drops_.end() ? Ref<DropView>() : *found;
}

}  // namespace Ashgrove::Scenes::Result
