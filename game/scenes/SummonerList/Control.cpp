/*
 * Lists the player's summoners and opens the details of the one tapped, starting the skill
 * tutorial if somebody can learn. Records come from the argument or, after a visit to the details,
 * from that screen's result, and go back to the caller in back(). While lesson_ is set, the order
 * is fixed and the sort and filter button is hidden.
 */
#include "game/scenes/SummonerList/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/summoner/progress.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Summoner/Argument.h"

namespace Ashgrove::Scenes::SummonerList {

void Control::receive(const Handover& result) {
    if (const auto details = result.as<Summoner::Result>()) summoners = details->summoners;
}

// The tutorial waits until somebody has the points for a skill.
Task<bool> Control::load() {
    // What receive() took from the details screen wins over the argument.
    if (!summoners) summoners = argument()->summoners;
    const auto& all = summoners.entries();
    const auto able =
        std::ranges::find_if(all, [](const SummonerRef& one) { return one && Game::Summoner::firstLearnable(*one); });
    // With nobody able to learn, the screen still opens, just without a lesson.
    if (able == all.end()) co_return true;
    pupil_ = *able;
    lesson_ = co_await Game::Tutorial::check(Server::Define::Tutorial::INGAME_SUMMONER_DETAIL);
    co_return true;
}

void Control::open() {
    frame({.tab = Tab::Party,
           .background = Common::Background::party,
           .title = "party_summoners",
           .banner = "summoner_list_info",
           .back = true});
    openList();
    listView->onClickSummoner =
        listView->onLongPress = [this](const SummonerRef& summoner) { showDetails(summoner, lesson_); };
    listView->SetVisibleSortFilterButton(!lesson_);
}

// Only step 1 is played here, on the pupil's card; the details screen goes on from step 2 with the
// lesson handed to it. If the step isn't completed, lesson_ is cleared before the list is
// arranged, since showList() sorts by id as long as it is set.
Routine Control::begin() {
    if (!lesson_) co_return;
    if (co_await Game::Tutorial::step(lesson_, 1, {listView->card(pupil_->uniq)}))
        co_return showDetails(pupil_, lesson_);
    lesson_ = {};
    listView->SetVisibleSortFilterButton(true);
    arrange();
}

void Control::back() { leave(Result{summoners}); }

void Control::showList() {
    if (lesson_) std::ranges::sort(summoners.entries(), {}, &Http::Summoner::SCSummoner::id);
    ListScreen::showList();
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::SummonerList
