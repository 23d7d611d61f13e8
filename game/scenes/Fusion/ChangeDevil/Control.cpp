/*
 * Shows in a grid the devils that may take the place of one ingredient, and leaves with the uniq
 * of the one that is tapped. An opposite uniq of 0 stands for a recipe, which changes the banner,
 * the candidates and the way an icon is dressed.
 */
#include "game/scenes/Fusion/ChangeDevil/Control.h"

#include "game/scenes/Fusion/Devil/Argument.h"
#include "game/scenes/Fusion/widgets.h"

namespace Ashgrove::Scenes::Fusion::ChangeDevil {

void Control::open() {
    const auto [scene, manager, uniq, opsiteUniq] = *argument();
    const bool isMulti = opsiteUniq == 0;
    frame(frameOf("fusion_change_title", isMulti ? "" : "fusion_result_info_3"));
    grid_ = create("Prefabs/Fusion/Double/FromResult/change_devil_ui")->below<Game::DevilList::Grid>().front();
    grid_->dress = [this](Icon& icon) { dress(icon); };
    grid_->onClick = [this](const DevilRef& devil) { leave(Result{devil->uniq}); };
    grid_->onLongPress = [this, manager](const DevilRef& devil) {
        add(Devil::Argument{devil->uniq, Game::Devils(manager->GetStockDevil(devil->id))});
    };
    // The argument names a single devil, but the candidates are looked up by kind, so its uniq is
    // first turned into an id.
    const int kind = manager->GetStockDevilUniq(uniq)->id;
    grid_->Show(
        Game::Devils(isMulti ? manager->FindDevilsFromIdForMulti(kind) : manager->inPickingOrder(kind, opsiteUniq)),
        Icon::ViewType::Grade);
}

void Control::dress(Icon& icon) const {
    using enum Game::Devil::Duty;
    const auto [scene, manager, uniq, opsiteUniq] = *argument();
    const Game::SCDevil& devil = *icon.Devil();
    if (devil.uniq == uniq) icon.SetSelected(true);
    // In a recipe, a devil whose arc is not 0 becomes invalid and the dressing ends there, without
    // duties or refusal.
    if (opsiteUniq != 0)
        icon.SetValueIcon(true);
    else if (devil.arc != 0)
        return icon.SetValid(false);
    icon.SetDuty(manager->duties(), {Dungeon, Helper, Defence});
    const auto refusal = manager->duties().refusal(devil, "fusion_because_", {Dungeon, Helper, Defence, Lock});
    if (!refusal.empty()) icon.Refuse(refusal);
}

}  // namespace Ashgrove::Scenes::Fusion::ChangeDevil
