/*
 * Lets the player choose the summoner whose skills a ticket resets. A tap starts reset(), which
 * asks, sends the request, reports and leaves; a long press only shows details.
 */
#include "game/scenes/ItemList/SelectSummoner/Control.h"

#include "game/common/ui/dialog/questions.h"
#include "game/http/item/messages.h"
#include "game/http/master/master.h"
#include "game/scenes/ItemList/dialogs.h"

namespace Ashgrove::Scenes::ItemList::SelectSummoner {

void Control::open() {
    frame({.tab = Tab::Party,
           .background = Common::Background::party,
           .title = "item_list_reset_title",
           .banner = "item_list_reset_info",
           .back = true});
    // The list is filled from the argument before openList() shows it.
    summoners = argument()->summoners;
    openList();
    listView->onClickSummoner = [this](const SummonerRef& summoner) { act(reset(summoner)); };
    listView->onLongPress = [this](const SummonerRef& summoner) { showDetails(summoner); };
}

void Control::back() { leave(Result{}); }

Routine Control::reset(SummonerRef summoner) {
    if (!co_await Game::Item::agreesToUse(GetText("item_list_summoner_skl_reset_use"), "item_list_have_num",
                                          argument()->item_num))
        co_return;
    // Without a reply the routine ends here and the player stays on the list, free to choose
    // again.
    if (!co_await ask(Http::Item::SummonerSkillResetRequest::Create(summoner->uniq))) co_return;
    // The summoner may be unknown to the master data, in which case the message has an empty name.
    const auto& person = Common::Context::FindSummoner(summoner->id);
    co_await reads(GetText("item_list_summoner_skl_reset_used", person ? Literal(person->HN()) : ""));
    // Leaving with a Result brings the item list back on its first tab.
    back();
}

}  // namespace Ashgrove::Scenes::ItemList::SelectSummoner
