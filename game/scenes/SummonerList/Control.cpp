#include "game/scenes/SummonerList/Control.h"

#include "game/features/summoner/progress.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Summoner/Argument.h"
#include "game/scenes/Summoner/Result.h"
#include "game/scenes/SummonerList/Argument.h"
#include "game/scenes/SummonerList/Result.h"

namespace Ashgrove::Scenes::SummonerList {

void Control::receive(const Handover& result) {
    if (const auto details = result.as<Summoner::Result>()) summoners_ = details->summoners;
}

// The tutorial waits until somebody has the points for a skill.
Task<bool> Control::load() {
    if (!summoners_) summoners_ = argument<Argument>()->summoners;
    const auto& all = summoners_.entries();
    const auto able =
        std::ranges::find_if(all, [](const SummonerRef& one) { return one && Game::Summoner::firstLearnable(*one); });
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
    view_ = create<Game::SummonerList::View>("Prefabs/SummonerList/summoner_list_ui");
    view_->onSort = [this] { act(chooseOrder()); };
    view_->onClickSummoner = view_->onLongPress = [this](const SummonerRef& summoner) { showDetails(summoner); };
    view_->SetVisibleSortFilterButton(!lesson_);
    arrange();
}

Routine Control::begin() {
    if (!lesson_) co_return;
    if ((co_await Game::Tutorial::step(lesson_, 1, {view_->card(pupil_->uniq)})).how != Game::Tutorial::Ending::Quit)
        showDetails(pupil_);
}

void Control::back() { leave(Result{summoners_}); }

void Control::arrange() {
    choices_.SortName();  // mends a stored sort that the list doesn't have
    summoners_ = Game::SummonerList::sorted(summoners_, choices_.get());
    if (lesson_) std::ranges::sort(summoners_.entries(), {}, &Http::Summoner::SCSummoner::id);
    view_->ChangeSort(summoners_, choices_);
}

Routine Control::chooseOrder() {
    const auto chosen = co_await visit<Game::SortFilter::Choice>("SortFilter", choices_.argument());
    if (!chosen) co_return;
    choices_.set(*chosen);
    arrange();
}

void Control::showDetails(const SummonerRef& summoner) {
    const auto& listed = summoners_.entries();
    go("Summoner", Summoner::Argument{summoner->id, summoners_,
                                      int(std::ranges::find(listed, summoner) - listed.begin()), lesson_});
}

}  // namespace Ashgrove::Scenes::SummonerList
