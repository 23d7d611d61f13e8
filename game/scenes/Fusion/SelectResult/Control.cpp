/*
 * Offers the pairs of the player's devils that make one wanted kind. open() ranks them once into
 * plans_; from then on a row, its callbacks and selected_ all refer to a pair by its index there.
 * Selecting a row or swapping a devil ends in show(), which refreshes preview, button and rows
 * together. fuse() hands the selected plan to the confirm scene.
 */
#include "game/scenes/Fusion/SelectResult/Control.h"

#include "game/features/devil/warnings.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/Fusion/ChangeDevil/Argument.h"
#include "game/scenes/Fusion/Devil/Argument.h"

namespace Ashgrove::Scenes::Fusion::SelectResult {

void ItemView::created() {
    btnSelect->onClick.add([this] { onClick(); });
    for (size_t side = 0; side < sides.size(); ++side) {
        sides[side].btnChange->onClick.add([this, side] { onChange(side); });
        // A tap on the icon acts as the change button, but only while that button is shown.
        sides[side].icon->onClick = [this, side](const DevilRef&) {
            if (sides[side].btnChange->node().isActiveSelf()) onChange(side);
        };
        sides[side].icon->onLongPress = [this, side](const DevilRef&) { onLongPress(side); };
    }
}

void ItemView::Show(const Manager& manager, const Plan& plan, bool isSelected) {
    for (size_t side = 0; side < sides.size(); ++side) {
        const DevilRef devil = manager.GetStockDevilUniq(plan.uniqs[side]);
        showIngredient(*sides[side].icon, devil, manager);
        sides[side].txtName->setText(devil->BD()->name);
        // The partner is left out of the count, and the devil itself is in it, so more than 1
        // means there is another to change to. With three of a kind, one of them the partner, 2
        // remain and the button shows.
        sides[side].btnChange->node().setActive(manager.GetStockDevil(devil->id, plan.uniqs[1 - side]).size() > 1);
    }
    txtSelect->setText(GetText(isSelected ? "fusion_pair_selected" : "fusion_pair_select"));
    goChosen->setActive(isSelected);
    grey->setEnabled(!manager.refusal(plan).empty());
}

void Control::open() {
    hall_ = argument()->hall;
    result_ = argument()->resultDevil;
    const Manager& manager = *hall_.fusionMng;
    // Those that can be fused now come first; then by the higher rarity, the number of warnings, and the cost.
    std::multimap<std::tuple<bool, int, size_t, int>, Plan> leastMissed;
    for (const auto& pair : manager.ReverseSearch(result_)) {
        const Plan plan = manager.plan(pair);
        const auto devils = manager.devilsOf(plan.uniqs);
        // The tuple compares from left to right, and false sorts before true. Rarities 2 and 4
        // count as 4, so that pair comes after one of 3 and 3 if both can be fused. A multimap
        // keeps pairs of equal rank, in the order they were found.
        leastMissed.emplace(std::tuple(!manager.refusal(plan).empty(), std::max(devils[0]->rarity, devils[1]->rarity),
                                       Game::Devil::warningsOf(devils, manager.duties(), true).size(), plan.cost),
                            plan);
    }
    for (const auto& [rank, plan] : leastMissed) plans_.push_back(plan);

    frame(frameOf("fusion_double_btn_result", "fusion_result_info_2", "fusion_result_info_1"));
    view_ = create<View>("Prefabs/Fusion/Double/FromResult/select_result_ui");
    view_->preview->skillView->onClickSkill = [this](const auto& skill) { add(DevilSkillSimple::Argument{skill}); };
    for (size_t side = 0; side < 2; ++side)
        view_->preview->slots[side]->onLongPress = [this, side](const DevilRef&) {
            showDetails(plans_[*selected_], side);
        };
    view_->fusionBtn->btnFuse->onClick.add([this] { act(fuse()); });
    dressRows<ItemView>(*view_->rscr, [this](ItemView& item, size_t index) { dress(item, index); });
}

void Control::show() {
    // Before a choice the preview shows the wanted result with both places empty, while the button
    // gets a plan without a result.
    view_->preview->Show(*hall_.fusionMng, selected_ ? plans_[*selected_] : Plan{{0, 0}, result_});
    view_->fusionBtn->Show(*hall_.fusionMng, selected_ ? plans_[*selected_] : Plan{{0, 0}});
    updateRows(*view_->rscr, plans_.size());
}

void Control::dress(ItemView& item, size_t index) {
    item.node().setName("pair_" + std::to_string(index));
    // An empty selected_ equals no index, so no row is marked at first.
    item.Show(*hall_.fusionMng, plans_[index], selected_ == index);
    item.onClick = [this, index] {
        selected_ = index;
        show();
    };
    item.onChange = [this, index](size_t side) { act(changeDevil(index, side)); };
    item.onLongPress = [this, index](size_t side) { showDetails(plans_[index], side); };
}

// The two, and then the others of their kinds.
void Control::showDetails(const Plan& plan, size_t side) {
    auto devils = hall_.fusionMng->devilsOf(plan.uniqs);
    // The loop runs over a copy because devils grows inside it, which could invalidate its
    // iterators.
    for (const DevilRef& devil : std::vector(devils))
        std::ranges::copy(hall_.fusionMng->GetStockDevil(devil->id, devil->uniq), std::back_inserter(devils));
    add(Devil::Argument{plan.uniqs[side], Game::Devils(std::move(devils))});
}

Routine Control::changeDevil(size_t index, size_t side) {
    // Works on a copy, so the plan stays whole until a new devil has been chosen.
    auto uniqs = plans_[index].uniqs;
    const auto changed =
        co_await visit(ChangeDevil::Argument{ofTwo.changeDevil, hall_.fusionMng, uniqs[side], uniqs[1 - side]});
    if (!changed) co_return;
    uniqs[side] = changed->to;
    // The new plan takes the old one's place without ranking again, so the other indices and
    // selected_ still fit.
    plans_[index] = hall_.fusionMng->plan(uniqs[0], uniqs[1]);
    show();
}

Routine Control::fuse() {
    // Nothing happens until a pair is selected.
    if (selected_ && co_await mayFuse(hall_.fusionMng, plans_[*selected_]))
        add(Planned{ofTwo.confirm, hall_, plans_[*selected_]});
}

}  // namespace Ashgrove::Scenes::Fusion::SelectResult
