/*
 * Fills the dialog with an icon for each devil in the argument, up to the number of places in the
 * prefab.
 */
#include "game/scenes/Party/Duplicate/Control.h"

#include "game/features/devil/IconSView.h"

namespace Ashgrove::Scenes::Party::Duplicate {

void Control::open() {
    const auto view = present<View>("Prefabs/BattleParty/Duplicate/duplicate_ui",
                                    GetText("battle_party_duplicate_title"), GetText("battle_party_duplicate_msg"));
    const Game::Devils devils = argument()->devils;
    // Devils beyond the last place get no icon: 6 devils with 5 places show 5.
    for (size_t i = 0; i < std::min(devils.size(), view->trsDevilRootArray.size()); ++i) {
        view->trsDevilRootArray[i]->setActive(true);
        Game::Devil::IconSView::Create(devils[i], view->trsDevilRootArray[i])->SetRaycastTarget(false);
    }
}

}  // namespace Ashgrove::Scenes::Party::Duplicate
