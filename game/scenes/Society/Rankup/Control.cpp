#include "game/scenes/Society/Rankup/Control.h"

#include "framework/text/Manager.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/prize/prizes.h"

namespace Ashgrove::Scenes::Society::Rankup {

Task<bool> Control::load() {
    ladder_ = co_await ask(Http::Society::SocietyRankupRequest::Create());
    if (ladder_) std::erase(ladder_->rank_data.entries(), nullptr);
    co_return ladder_ != nullptr;
}

void Control::open() {
    enter({.title = "society_rankup_title", .banner = "society_rankup_msg"});
    view_ = create<View>("Prefabs/Society/Rankup/rankup_ui");
    view_->Setup(ladder_);
    view_->onRankup = [this] { act(climb()); };
}

Routine Control::begin() {
    if (const auto lesson = argument()->igt; Game::Tutorial::isDue(lesson))
        act(explain(lesson));
    else
        Game::Facility::Serif::GetSocietyRank().play();
    return {};
}

Routine Control::climb() { co_await rise(); }

Task<bool> Control::rise() {
    const auto rank = ladder_->rank_data.find(&SCSocietyRankup::id, ladder_->current_rank + 1);
    if (!rank) co_return false;
    const auto reply = co_await ask(Http::Society::SocietyRankupExecRequest::Create());
    if (!reply) co_return false;
    ladder_->current_rank = reply->current_rank;
    Game::PlayerInfo::Model::User->rnk = rank->short_name;
    Game::PlayerInfo::Model::User->rnknm = rank->name;
    ZORNFW::Text::Manager::SetSystemData("rank_name", rank->name);
    Game::Prize::credit(rank->prizes);
    Game::Facility::Serif::GetSocietyRankup().play();
    co_await view_->celebrate(rank->id);
    co_return true;
}

Routine Control::explain(Game::Tutorial::Lesson lesson) {
    const auto next = view_->row(ladder_->current_rank + 1);
    if (!co_await Game::Tutorial::step(lesson, 3, {{}, next ? next->button() : Ref<Node>()})) co_return;
    if (!co_await rise()) Game::Tutorial::breakOff(lesson);
    if (co_await Game::Tutorial::step(lesson, 4, {{}, backButton()->ButtonObj()})) back();
}

}  // namespace Ashgrove::Scenes::Society::Rankup
