/*
 * Lets the player choose a devil of one kind and give it souls. A tap starts giveSouls(), which
 * asks how many, asks for agreement, sends the request and then leaves. A press opens the devil's
 * details, with the place in the list kept in the argument for the way back.
 */
#include "game/scenes/ItemList/SelectDevil/Control.h"

#include "game/common/ui/dialog/questions.h"
#include "game/http/item/messages.h"
#include "game/scenes/Devil/Argument.h"
#include "game/scenes/ItemList/dialogs.h"

namespace Ashgrove::Scenes::ItemList::SelectDevil {

void Control::open() {
    frame({.tab = Tab::Party,
           .background = Common::Background::party,
           .title = "item_list_soul_title",
           .banner = "item_list_soul_info",
           .back = true});
    focusIndex = argument()->focus;
    openList();
    listView()->countsListed = true;
    redress();
}

// The empty Result tells the item list to open on its devil tab.
void Control::back() { leave(Result{}); }

// Arranged anew from the argument on each call, so the rows and the pages in the details follow
// the same order.
Game::Devils Control::listed() { return model.arranged(argument()->devils); }

// The player pages through these devils only, and comes back to this one's row.
void Control::pressed(const DevilRef& devil) {
    // A negative index, for a devil that isn't listed, becomes 0, the first row.
    argument()->focus = std::max(Game::indexOf(listed(), devil->uniq), 0);
    go(Scenes::Devil::Argument{.selected = devil->uniq, .devils = listed()});
}

Routine Control::giveSouls(DevilRef devil) {
    const std::string name = devil->BD() ? devil->BD()->name : "";
    const int count = co_await Game::Item::howMany(argument()->max_num,
                                                   GetText("item_list_dialog_use", GetText("item_devil_soul", name)));
    if (count < 1) co_return;
    if (!co_await Game::Item::agreesToUse(GetText("item_list_use_soul_check", name, count), "item_list_use_num", count))
        co_return;
    if (!co_await ask(Http::Item::DevilSoulUseRequest::Create(devil->uniq, count))) co_return;
    co_await reads(GetText("item_list_use_soul", name, count));
    // Leaves after one gift, since max_num still holds the count from before it.
    back();
}

}  // namespace Ashgrove::Scenes::ItemList::SelectDevil
