/*
 * Fills in an item that a negotiation is about, and closes the negotiation's window.
 */
#include "game/battle/hud/talk/TalkView.h"

#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ways/Manager.h"
#include "game/http/define/Game.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"
#include "game/scenes/ItemSimple/Argument.h"

namespace Ashgrove::Scenes::Battle::UI {

void TalkItemView::Setup(int id, int need, int held) {
    show(true);
    // An unknown item leaves name and picture as they were, while the numbers below are still set.
    if (const auto& item = Common::Context::FindItem(id)) {
        txtName->setText(item->name);
        Common::UI::ImageLoader::Request(rimgIcon, GetImageFilePath(Common::Static::Icon::Item, item->img));
    }
    txtNeed->setText(GetText("battle_trade_request", need));
    txtHeld->setText(GetText("battle_trade_possession", held));
    // It is the number asked for that can't be met, but the contracts that don't suffice.
    const bool isShort = held < need;
    // With need 3 and held 1, a trade gives the 3 the alarm colour, a contract the 1.
    txtNeed->setColor(colorOf(isShort && !isContract ? "alarm" : "gold"));
    txtHeld->setColor(colorOf(isShort && isContract ? "alarm" : "soft"));
    eventTrigger->onLongPress = [id, held] {
        Sys::Scene::Manager::Add(ItemSimple::Argument{{Server::Define::Game::PRIZE_TYPE_ITEM, id, held, {}}});
    };
}

void TalkView::leave() {
    // The window must not take taps while its closing animation runs; the node is destroyed in
    // heard, on an animation event.
    node().getOrAdd<engine::CanvasGroup>()->blocksRaycasts = false;
    animator->trigger("out");
}

}  // namespace Ashgrove::Scenes::Battle::UI
