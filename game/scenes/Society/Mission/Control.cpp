/*
 * Fetches the society's missions, shows them in tabs and lets the player collect what is cleared.
 * load must succeed before open, which reads missions_, and begin then picks one greeting: the
 * first-run tour, a due lesson or a spoken line. Collecting asks the server first and redraws the
 * view from the list in its reply.
 */
#include "game/scenes/Society/Mission/Control.h"

#include "game/common/session/Session.h"
#include "game/common/sound/se/Player.h"
#include "game/features/menu/Transition.h"
#include "game/features/order/orders.h"
#include "game/features/prize/prizes.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Society::Mission {

Task<bool> Control::load() {
    missions_ = co_await ask(Http::Society::MissionRequest::Create());
    co_return missions_ != nullptr;
}

void Control::open() {
    enter({.title = "mission_title", .banner = "mission_msg"});
    view_ = create<View>("Prefabs/Society/Mission/mission_ui");
    view_->Setup(missions_->mission_list, given().first_tab);
    view_->onClear = [this](const SCSocietyMission& mission) { act(collect(mission)); };
    view_->onMove = [](const SCSocietyMission& mission) { Game::Transition::Change(mission.trns); };
}

Routine Control::begin() {
    namespace Serif = Game::Facility::Serif;
    // A lesson sent with the missions wins over the one in the argument; either may be null.
    const auto lesson = missions_->igt ? missions_->igt : given().igt;
    const auto isOpenOrder = [](const SCSocietyMission& mission) {
        return mission.type == Http::Society::TYPE_ORDER && !mission.is_received;
    };
    if (given().is_tutorial)
        act(introduce());
    else if (Game::Tutorial::isDue(lesson))
        act(explain(lesson));
    else if (std::ranges::any_of(missions_->mission_list, isOpenOrder))
        Serif::GetSocietyOrder().play();
    else
        Serif::GetSocietyMission().play();
    return {};
}

// The mission is a copy because it is read after a wait, and the view's reference points into
// shown_, which a tab change clears.
Routine Control::collect(SCSocietyMission mission) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SCT_GET_MSN_RWD);
    const auto reply = co_await ask(Http::Society::MissionReceiveRequest::Create(mission.id));
    // Without a reply nothing is credited, and the view stays as it was.
    if (!reply) co_return;
    Game::Prize::credit(mission.prizes);
    co_await showPrizes(mission.prizes, GetText("mission_receive"));
    view_->UpdateItemList(reply->mission_list);
    if (!reply->drama_path.empty()) co_await Game::Tutorial::tell(reply->drama_path);
}

Routine Control::introduce() {
    co_await Game::Tutorial::tell(session.TutorialPrefix + "016", {view_->firstRow(), backButton()->ButtonObj()});
    back();
}

Routine Control::explain(Game::Tutorial::Lesson lesson) {
    co_await Game::Order::showNewest();
    co_await Game::Tutorial::teach(lesson, {{view_->tabNode(View::daily), [this] { view_->turnTo(View::daily); }}});
}

}  // namespace Ashgrove::Scenes::Society::Mission
