/*
 * Loads the ladder of ranks, shows it and raises the player one rank per request. The view shares
 * ladder_, so the current_rank that rise writes is what the rows show when celebrate refreshes
 * them; the guided run goes through the same rise.
 */
#include "game/scenes/Society/Rankup/Control.h"

#include "framework/text/Manager.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/prize/prizes.h"

namespace Ashgrove::Scenes::Society::Rankup {

Task<bool> Control::load() {
    ladder_ = co_await ask(Http::Society::SocietyRankupRequest::Create());
    // Null entries go before the view sees them, since it reads the rank at a place without a
    // check.
    if (ladder_) std::erase(ladder_->rank_data.entries(), nullptr);
    co_return ladder_ != nullptr;
}

void Control::open() {
    enter({.title = "society_rankup_title", .banner = "society_rankup_msg"});
    view_ = create<View>("Prefabs/Society/Rankup/rankup_ui");
    view_->Setup(ladder_);
    view_->onRankup = [this] { act(rise()); };
}

Routine Control::begin() {
    if (const auto lesson = argument()->igt; Game::Tutorial::isDue(lesson))
        act(explain(lesson));
    else
        Game::Facility::Serif::GetSocietyRank().play();
    return {};
}

Routine Control::rise() {
    // At rank 4 this looks for id 5; at the top there is none, and nothing is asked of the server.
    const auto rank = ladder_->rank_data.find(&SCSocietyRankup::id, ladder_->current_rank + 1);
    if (!rank) co_return;
    const auto reply = co_await ask(Http::Society::SocietyRankupExecRequest::Create());
    if (!reply) co_return;
    ladder_->current_rank = reply->current_rank;
    Game::PlayerInfo::Model::User->rnk = rank->short_name;
    Game::PlayerInfo::Model::User->rnknm = rank->name;
    ZORNFW::Text::Manager::SetSystemData("rank_name", rank->name);
    Game::Prize::credit(rank->prizes);
    Game::Facility::Serif::GetSocietyRankup().play();
    co_await view_->celebrate(rank->id);
}

Routine Control::explain(Game::Tutorial::Lesson lesson) {
    const int before = ladder_->current_rank;
    const auto next = view_->row(before + 1);
    if (!co_await Game::Tutorial::step(lesson, 3, {{}, next ? next->button() : Ref<Node>()})) co_return;
    co_await rise();
    // An unchanged rank means that rise gave up, for want of a next rank or of a reply.
    if (ladder_->current_rank == before) Game::Tutorial::endForVisit(lesson);
    if (co_await Game::Tutorial::step(lesson, 4, {{}, backButton()->ButtonObj()})) back();
}

}  // namespace Ashgrove::Scenes::Society::Rankup
