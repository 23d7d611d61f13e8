/*
 * Lists the recipes and lets the player swap ingredients, look at devils and start a fusion. The
 * manager owns the recipes; rows are dressed from them by index, while their callbacks keep only
 * the recipe's id. ItemView reports taps through its three actions, and Control turns them into
 * scenes or, after a swap, into a changed recipe and a fresh show().
 */
#include "game/scenes/Fusion/Multi/Control.h"

#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Fusion/ChangeDevil/Argument.h"
#include "game/scenes/Fusion/Devil/Argument.h"

namespace Ashgrove::Scenes::Fusion::Multi {

void ItemView::created() {
    fusionBtn->btnFuse->onClick.add([this] { onClick(); });
    card->onClick = card->onLongPress = [this](int kind) { onLook(sampleOf(kind)); };
    for (const Slot& slot : slots) {
        const Ref<Icon> icon = slot.icon;
        icon->onClick = icon->onInvalid = icon->onLongPress = [this](const DevilRef& devil) { onLook(devil); };
        // The devil is read from the icon at the tap, so the handler set here once serves whatever
        // recipe the row shows later.
        slot.btnChange->onClick.add([this, icon] { onChange(icon->Devil()->uniq); });
    }
}

void ItemView::Show(const Manager& manager, const Game::Fusion::Recipe& recipe) {
    const Plan plan = manager.plan(recipe);
    card->Show(manager, plan.result);
    card->SetArche(0);
    card->Enable(manager.FusionCheck(plan));
    fusionBtn->Show(manager, plan);
    for (size_t i = 0; i < slots.size(); ++i) {
        const auto& [root, icon, btnChange] = slots[i];
        // A recipe of three hides the fourth slot, and the line below skips it before its missing
        // uniq could be read.
        root->setActive(i < recipe.uniqs.size());
        if (i >= recipe.uniqs.size()) continue;
        btnChange->node().setActive(manager.CanChange(recipe.uniqs[i]));
        if (const DevilRef devil = manager.GetStockDevilUniq(recipe.uniqs[i])) {
            showIngredient(*icon, devil, manager);
            continue;
        }
        // The player lacks this one, so a sample of the kind at the same position in the recipe's
        // data takes its place, marked invalid and without a label.
        const DevilRef missing = sampleOf(recipe.BD->ingr_id[i]);
        if (missing) missing->rarity = 0;
        icon->Setup(missing, Icon::ViewType::Grade);
        icon->SetValid(false);
        icon->SetLabelActive(false);
    }
}

void Control::open() {
    hall_ = *argument();
    frame(frameOf("fusion_multi_title", "fusion_multi_msg", "fusion_multi_info"));
    view_ = create<View>("Prefabs/Fusion/Multi/fusion_multi_ui");
    showPlayerLevel(view_->expRoot);
    dressRows<ItemView>(*view_->rscr,
                        [this](ItemView& item, size_t index) { dress(item, hall_.fusionMng->GetRecipes()[index]); });
}

void Control::dress(ItemView& item, const Game::Fusion::Recipe& recipe) {
    const int id = recipe.BD->id;
    item.node().setName("recipe_" + std::to_string(id));
    item.Show(*hall_.fusionMng, recipe);
    // The recipe is looked up and planned at the tap, so a swap made since the row was dressed
    // counts.
    item.onClick = [this, id] { act(fuse(hall_.fusionMng->plan(*hall_.fusionMng->GetRecipe(id)))); };
    item.onChange = [this, id](int64_t uniq) { act(changeDevil(id, uniq)); };
    item.onLook = [this](const DevilRef& devil) { lookAt(devil); };
}

void Control::lookAt(const DevilRef& devil) {
    if (!devil) return;
    // A uniq of 0 marks a sample, which has no entry among the player's devils and gets the simple
    // details.
    if (devil->uniq == 0) return add(DevilSimple::Argument{sampleOf(devil->id)});
    add(Devil::Argument{devil->uniq, {devil}});
}

Routine Control::changeDevil(int recipe, int64_t uniq) {
    const auto changed = co_await visit(ChangeDevil::Argument{byRecipe.changeDevil, hall_.fusionMng, uniq});
    // Without a choice the recipe stays as it is.
    if (!changed) co_return;
    hall_.fusionMng->ResetRecipe(recipe, uniq, changed->to);
    show();
}

Routine Control::fuse(Plan plan) {
    if (co_await mayFuse(hall_.fusionMng, plan)) add(Planned{byRecipe.confirm, hall_, plan});
}

Routine Control::teach() {
    Game::Tutorial::Targets targets;
    // The lesson points at the first row; with no rows it is told without targets.
    if (const auto items = view_->rscr->GetComponentsInChildren<ItemView>(); !items.empty())
        targets = {items[0]->ingredientRoot, items[0]->card};
    if (co_await hall_.course->tell(2, targets)) co_await hall_.course->finish();
}

}  // namespace Ashgrove::Scenes::Fusion::Multi
