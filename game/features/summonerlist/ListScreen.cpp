/*
 * Sorts the summoners by the stored choice and shows them, once on opening and again when the
 * player has chosen another order.
 */
#include "game/features/summonerlist/ListScreen.h"

#include "game/scenes/Summoner/Argument.h"

namespace Ashgrove::Game::SummonerList {

void ListScreen::openList() {
    listView = create<View>("Prefabs/SummonerList/summoner_list_ui");
    listView->onSort = [this] { act(chooseOrder(choices, [this](auto&) { arrange(); })); };
    arrange();
}

void ListScreen::showDetails(const SummonerRef& summoner, Tutorial::Lesson lesson) {
    const auto& listed = summoners.entries();
    // Compares pointers, so the summoner must be one of this list's own entries; the third gets
    // place 2.
    const int place = int(std::ranges::find(listed, summoner) - listed.begin());
    go(Scenes::Summoner::Argument{summoner->id, summoners, place, std::move(lesson)});
}

void ListScreen::arrange() {
    choices.SortName();  // mends a stored sort that the list doesn't have
    summoners = sorted(summoners, choices.get());
    showList();
}

}  // namespace Ashgrove::Game::SummonerList
