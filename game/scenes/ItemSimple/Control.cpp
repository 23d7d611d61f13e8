/*
 * Opens a card with a prize's name, description and icon. The texts are looked up first, since the
 * view is presented with them, and the icon is set up afterwards, without a number and deaf to
 * touch.
 */
#include "game/scenes/ItemSimple/Control.h"

#include "game/common/labels/prizes.h"
#include "game/common/scene/Catalogue.h"
#include "game/http/define/Game.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::ItemSimple {

void Control::open() {
    namespace Context = Common::Context;
    using namespace Server::Define::Game;
    const Http::Prize::SCPrize prize = argument()->prize;
    std::string name, description;
    // For a prize that can't be named, both texts stay empty and the card still opens.
    if (const auto look = Context::PrizeToString(prize)) {
        name = look->name;
        const bool isItem = prize.type == PRIZE_TYPE_ITEM || prize.type == PRIZE_TYPE_DEVIL;
        const auto item = isItem ? Context::FindItem(prize.id) : nullptr;
        description = item ? item->desc : Context::GetPrizeDesc(prize.type, prize.id);
        // Catches an item with an empty description as well as an empty GetPrizeDesc.
        if (description.empty()) description = Context::PrizeToDesc(prize);
    }
    const auto view = present<View>("Prefabs/ItemSimple/item_simple", name, description);
    view->icon->Setup(prize, {.numDisp = false});
    view->icon->setTouchable(false);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::ItemSimple
