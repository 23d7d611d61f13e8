/*
 * Shows one stone in full and, if the argument offers a sale, keeps the player's choice in isSell_
 * for result().
 */
#include "game/scenes/MagatamaSimple/Control.h"

#include "framework/ugui/TextManager.h"
#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::MagatamaSimple {

void Control::open() {
    const auto [stone, offersSale, isDefaultSell] = *argument();
    const auto view = present<View>(
        offersSale ? "Prefabs/MagatamaSimple/magatama_simple_sell" : "Prefabs/MagatamaSimple/magatama_simple",
        GetText("buildup_btn_6"));
    // A missing stone is drawn as an empty record, and the sale is then not offered, so result()
    // stays at keeping.
    view->card->Setup(stone ? *stone : Http::Magatama::SCMagatama(), {.lockedOptions = false});
    if (!offersSale || !stone) return;
    isSell_ = isDefaultSell;
    (isSell_ ? view->tglSell : view->tglKeep)->setOn(true);
    // Only the sell toggle is listened to; switching it off means keeping.
    view->tglSell->onChange.add([this](bool isOn) { isSell_ = isOn; });
    ZORNFW::uGUI::TextManager::SetTextRaw(view->txtSell, "+" + GetText("game_icon_num", "item_ic_gold", stone->prc));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::MagatamaSimple
