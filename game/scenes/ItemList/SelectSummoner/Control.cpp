#include "game/scenes/ItemList/SelectSummoner/Control.h"

#include "game/common/context/master.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/item/dialogs.h"
#include "game/http/item/messages.h"
#include "game/scenes/ItemList/SelectSummoner/Argument.h"
#include "game/scenes/Summoner/Argument.h"

namespace Ashgrove::Scenes::ItemList::SelectSummoner {

void Control::open() {
    frame({.tab = Tab::Party,
           .background = Common::Background::party,
           .title = "item_list_reset_title",
           .banner = "item_list_reset_info",
           .back = true});
    summoners_ = argument<Argument>()->summoners;
    view_ = create<Game::SummonerList::View>("Prefabs/SummonerList/summoner_list_ui");
    view_->onSort = [this] { act(chooseOrder()); };
    view_->onClickSummoner = [this](const SummonerRef& summoner) { act(reset(summoner)); };
    view_->onLongPress = [this](const SummonerRef& summoner) { showDetails(summoner); };
    arrange();
}

void Control::back() { leave(Result{}); }

void Control::arrange() {
    summoners_ = Game::SummonerList::sorted(summoners_, choices_.get());
    view_->ChangeSort(summoners_, choices_);
}

Routine Control::chooseOrder() {
    const auto chosen = co_await visit<Game::SortFilter::Choice>("SortFilter", choices_.argument());
    if (!chosen) co_return;
    choices_.set(*chosen);
    arrange();
}

Routine Control::reset(SummonerRef summoner) {
    if (!co_await Game::Item::agreesToUse(GetText("item_list_summoner_skl_reset_use"), "item_list_have_num",
                                          argument<Argument>()->item_num))
        co_return;
    if (!co_await ask(Http::Item::SummonerSkillResetRequest::Create(summoner->uniq))) co_return;
    const auto& person = Common::Context::FindSummoner(summoner->id);
    co_await reads(GetText("item_list_summoner_skl_reset_used", person ? Literal(person->HN()) : ""));
    back();
}

void Control::showDetails(const SummonerRef& summoner) {
    const auto& listed = summoners_.entries();
    const int place = int(std::ranges::find(listed, summoner) - listed.begin());
    go("Summoner", Summoner::Argument{.selected = summoner->id, .summoners = summoners_, .partyIndex = place});
}

}  // namespace Ashgrove::Scenes::ItemList::SelectSummoner
