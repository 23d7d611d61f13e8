/*
 * Shows the summoners who can lead the defence, marks the present leader, and closes with whoever
 * is picked by hand or in the tutorial.
 */
#include "game/scenes/Pvp/DefenseSummonerList/Control.h"

#include "game/http/define/Tutorial.h"
#include "game/scenes/SummonerSimple/Argument.h"

namespace Ashgrove::Scenes::Pvp::DefenseSummonerList {

void Control::open() {
    given_ = argument();
    summoners = given_->summoners;
    frame({.tab = Tab::None,
           .music = "bgm_drama_danger",
           .background = Common::Background::party,
           .title = "pvp_defense_title",
           .banner = "pvp_defense_summoner_msg",
           .back = true});
    openList();
    listView->onClickSummoner = [this](const SummonerRef& summoner) { pick(summoner->uniq); };
    listView->onLongPress = [this](const SummonerRef& summoner) {
        add(SummonerSimple::Argument{.summoner = summoner});
    };
}

void Control::showList() {
    // The base class fills the list first, because the mark goes on a card that has to exist.
    // Doing it in this override renews the mark whenever the list is shown again.
    ListScreen::showList();
    if (const auto card = listView->card(given_->selectSummoner)) card->SetVisibleSelected(true);
}

// The tutorial has the player pick the first who doesn't lead it yet.
Routine Control::begin() {
    namespace Tutorial = Game::Tutorial;
    if (!Tutorial::isDue(given_->igt, Server::Define::Tutorial::INGAME_ARENA_DEFENSE_PARTY)) co_return;
    const auto other =
        std::ranges::find_if(given_->summoners, [&](const auto& one) { return one.uniq != given_->selectSummoner; });
    // When nobody else is there to pick, the lesson stops here.
    if (other == given_->summoners.end()) co_return;
    const int64_t uniq = (*other).uniq;
    if (co_await Tutorial::step(given_->igt, 3, {listView->card(uniq)})) pick(uniq);
}

}  // namespace Ashgrove::Scenes::Pvp::DefenseSummonerList
