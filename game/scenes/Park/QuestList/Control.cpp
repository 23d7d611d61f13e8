/*
 * Shows one area's quests, taken from the argument, and leads from a quest to BattleQuestParty or
 * to its ranking. The view reports taps through onQuest and onInfo, and each starts a routine that
 * goes on only after a stamina check or a reply.
 */
#include "game/scenes/Park/QuestList/Control.h"

#include "game/features/payment/recover.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/BattleQuestParty/Argument.h"
#include "game/scenes/DevilUseRanking/Argument.h"

namespace Ashgrove::Scenes::Park::QuestList {

void Control::open() {
    frame({.tab = Tab::Map,
           .music = "bgm_park",
           .title = "park_title",
           .banner = "park_area_info",
           .back = true,
           .resources = Resources::Park});
    view_ = create<View>("Prefabs/Park/park_quest_list");
    view_->Setup(*argument());
    view_->onQuest = [this](const Quest& quest) { act(start(quest)); };
    view_->onInfo = [this](const Quest& quest) { act(showRanking(quest->id)); };
}

Routine Control::begin() {
    const auto hasOpenMission = [](const Http::Quest::SCQuestPark& quest) { return quest.is_opn && quest.park_mis; };
    // The lesson is looked up only if some open quest has a mission to explain.
    if (std::ranges::any_of(argument()->area.quests, hasOpenMission)) act(explainMissions());
    return {};
}

Routine Control::explainMissions() {
    co_await Game::Tutorial::teach(co_await Game::Tutorial::check(Server::Define::Tutorial::INGAME_TOWER_ROOT_SELECT));
}

// The quest is taken by value, so the routine still holds it after the wait for the stamina check.
Routine Control::start(Quest quest) {
    if (!co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::AP, quest->ap)) co_return;
    go(BattleQuestParty::Argument{.areaName = argument()->area.name, .quest_park = quest});
}

Routine Control::showRanking(int questId) {
    const auto reply = co_await ask(Http::Park::ParkRankingRequest::Create(argument()->area.id, questId));
    // Without a reply or a ranking the player stays on the list.
    if (reply && reply->ranking) go(DevilUseRanking::Argument{reply->ranking});
}

Routine Control::close() {
    // Awaited first, so that the closing animation is over before the screen is left.
    co_await view_->Close();
    leave();
}

}  // namespace Ashgrove::Scenes::Park::QuestList
