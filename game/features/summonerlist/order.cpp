/*
 * Defines how summoners are sorted: index 0 is level, 1 skill points, in the order of the texts.
 */
#include "game/features/summonerlist/order.h"

namespace Ashgrove::Game::SummonerList {

SortFilter::Choices sortChoices() {
    return {{"SummonerListSort", "SummonerListOrder"},
            {.sorts = SortFilter::textsOf({"summoner_list_sort_lv", "summoner_list_sort_skillpoint"})},
            {.ascend = true}};
}

Summoners sorted(Summoners summoners, const SortFilter::Choice& choice) {
    Summoners::Entries ordered = summoners.present();
    std::ranges::stable_sort(ordered, {}, [&choice](const SummonerRef& summoner) {
        const int64_t key = choice.sortIndex == 0 ? summoner->level : summoner->skl_p;
        // Negating keeps ties in place when descending: levels 5, 9, 5 become 9, then both 5s in
        // their old order.
        return choice.ascend ? key : -key;
    });
    return Summoners(std::move(ordered));
}

}  // namespace Ashgrove::Game::SummonerList
