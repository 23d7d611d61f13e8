#include "game/features/summonerlist/ListScreen.h"

namespace Ashgrove::Game::SummonerList {

void ListScreen::openList() {
    listView = create<View>("Prefabs/SummonerList/summoner_list_ui");
    listView->onSort = [this] { act(chooseOrder()); };
    arrange();
}

void ListScreen::arrange() {
    choices.SortName();  // mends a stored sort that the list doesn't have
    summoners = sorted(summoners, choices.get());
    showList();
}

Routine ListScreen::chooseOrder() {
    const auto chosen = co_await visit<SortFilter::Choice>("SortFilter", choices.argument());
    if (!chosen) co_return;
    choices.set(*chosen);
    arrange();
}

}  // namespace Ashgrove::Game::SummonerList
