/*
 * Shows the ingredients and the result of a planned fusion, and hands the plan to the screen that
 * carries it out once the player has agreed. The plan is copied from the argument in open and, for
 * two devils, made anew in each show; the view, the questions and the next screen all read that
 * copy. A recipe other than 0 selects the texts, the checks and the next scene.
 */
#include "game/scenes/Fusion/Confirm/Control.h"

#include "game/features/devil/warnings.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Fusion/Devil/Argument.h"

namespace Ashgrove::Scenes::Fusion::Confirm {

void View::Show(const Manager& manager, const Plan& plan) {
    const auto devils = manager.devilsOf(plan.uniqs);
    for (size_t i = 0; const auto& [root, objWarn, icon] : ingredients) {
        // The slots are fixed at four, and those beyond the devils are hidden: with two devils,
        // slots 2 and 3. The index moves on only when a slot is filled.
        root->setActive(i < devils.size());
        if (i >= devils.size()) continue;
        showIngredient(*icon, devils[i++], manager);
        objWarn->setActive(plan.recipe == 0 && manager.duties().has(*icon->Devil(), Game::Devil::Duty::Party));
    }
    card->Show(manager, plan.result);
    card->SetArche(manager.GetArche(plan.uniqs));
    btnYes->Show(manager, plan);
}

void Control::open() {
    planned_ = *argument();
    frame(frameOf("fusion_confirm_title", isMulti() ? "fusion_multi_confirm_msg" : "fusion_double_confirm_msg"));
    view_ = create<View>("Prefabs/Fusion/Double/Confirm/fusion_confirm_ui");
    showMaster(view_->charaRoot, Game::Facility::Serif::GetFusionConfirm());

    const Game::Devils devils(planned_.hall.fusionMng->devilsOf(planned_.plan.uniqs));
    for (const auto& ingredient : view_->ingredients) {
        ingredient.icon->onLongPress = [this, devils](const DevilRef& devil) {
            add(Devil::Argument{devil->uniq, devils});
        };
        // In a recipe a tap opens the details just as a long press does. This has to follow the
        // assignment above, whose handler it takes.
        if (isMulti()) ingredient.icon->onClick = ingredient.icon->onLongPress;
    }
    view_->card->onLongPress = [this](int kind) { add(DevilSimple::Argument{sampleOf(kind)}); };
    view_->btnYes->btnFuse->onClick.add([this] { act(FusionProc()); });
    view_->btnNo->onClick.add([this] { leave(); });
}

void Control::show() {
    const Manager& manager = *planned_.hall.fusionMng;
    // A lent devil that has been locked meanwhile is the player's, and costs.
    if (!isMulti()) planned_.plan = manager.plan(planned_.plan.uniqs[0], planned_.plan.uniqs[1]);
    view_->Show(manager, planned_.plan);
}

Routine Control::FusionProc() {
    const auto manager = planned_.hall.fusionMng;
    // Either question can end the routine before anything is sent on. The screen added at the end
    // is the one that asks the server for the fusion.
    if (!co_await mayFuse(manager, planned_.plan)) co_return;
    if (!co_await Game::Devil::agreesToLose(manager->devilsOf(planned_.plan.uniqs), manager->duties(),
                                            isMulti() ? "fusion_multi" : "fusion_double", true))
        co_return;
    add(Planned{(isMulti() ? byRecipe : ofTwo).doFusion, planned_.hall, planned_.plan});
}

Routine Control::teach() {
    // The lesson goes through the same routine as the button's handler, so its questions are asked
    // here too.
    if (co_await planned_.hall.course->leads(4, {view_->btnYes})) co_await FusionProc();
}

}  // namespace Ashgrove::Scenes::Fusion::Confirm
