/*
 * Lists the quests of one area and takes the player from the chosen one to its drama or on towards
 * a battle. open() fills the view and wires its callbacks; begin() then starts welcome(), which
 * shows the reward, the news and an offer one after the other before explain() teaches what is
 * due. All of them read given_, which keeps the argument alive for callbacks that run after open()
 * has returned.
 */
#include "game/scenes/Map/QuestList/Control.h"

#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/order/orders.h"
#include "game/features/payment/recover.h"
#include "game/features/prize/RewardDialog.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/BattleQuestParty/Argument.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/Drop/Argument.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Helper/Argument.h"
#include "game/scenes/Offer/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Map::QuestList {

using namespace Server::Define::Game;
using namespace Server::Define::Tutorial;
using Sys::Scene::Attribute;
namespace Tutorial = Game::Tutorial;

void Control::open() {
    given_ = argument();
    const auto& area = *given_->dungeon;
    const auto& story = given_->quickStoryQuest;
    // The area's id is part of the key, so areas do not overwrite each other's last quest: area 12
    // uses QuestStoryID_12.
    const int lastPlayed = Common::Static::Preference<int>{"QuestStoryID_" + std::to_string(area.id)}.get();

    view_ = create<View>("Prefabs/Map/QuestList/quest_list_ui");
    view_->Setup(area, given_->questID != 0 ? given_->questID : lastPlayed, story && story->qst ? story->qst->id : 0);
    view_->onQuest = [this](const StoryQuest& quest) { act(choose(quest)); };
    // The level received is the one below the tapped tab, so a tap on the locked inferno tab names
    // hard.
    view_->onClickLock = [this](int level) {
        Common::UI::FlyText::View::Add(GetText("map_lock_difficulty", given_->areaName, View::levelName(level)));
    };
    view_->wall->onClick = [this] { back(); };
    view_->btnDrop->onClick.add([this] { add(Drop::Argument{given_->dungeon->drp}); });
    view_->btnSetting->onClick.add([this] { add(Setting::Argument()); });
    frame({.tab = Tab::Story, .banner = "quest_msg", .back = true, .resources = Resources::Map});
}

Routine Control::begin() {
    act(welcome());
    co_return;
}

Routine Control::welcome() {
    if (given_->clear_reward) co_await Game::RewardDialog::show(given_->clear_reward);
    co_await Game::Order::showNewest();
    if (given_->offer && given_->offer->pcks) co_await visit(Offer::Argument{given_->offer});
    co_await explain();
}

Routine Control::explain() {
    using Button = Game::MainMenu::View::Type;
    const auto isOpenForLeveling = [](const auto& quest) {
        return quest.ctgr == QUEST_CATEGORY_LEVELING && quest.is_opn;
    };
    // At most one branch runs, in this order of precedence. A due lesson other than INGAME_MAP
    // does nothing here but still keeps the later branches from running.
    if (const auto lesson = given_->igt; Tutorial::isDue(lesson)) {
        // The scene changes only if both steps at the menu bar were completed; is_igt then tells
        // the map that the tutorial led there.
        if (lesson->id == INGAME_MAP && co_await pointAtTab(lesson, Button::Map))
            change(Sys::Scene::anew(Map::Argument{.in_game_tutorial = lesson, .is_igt = true}));
    } else if (const auto errand = given_->igt_quest) {
        // The facility receives the errand to go on with, except for INGAME_DO_ORDER_1B, where it
        // receives none.
        if (co_await pointAtTab(errand, Button::Facility))
            change(Sys::Scene::anew(Facility::Argument{.igt = errand->id == INGAME_DO_ORDER_1B ? nullptr : errand}));
    } else if (given_->dungeon->opn_lv > QUEST_LEVEL_NORMAL &&
               Common::Context::IsInGameTutorialList(INGAME_QUEST_DIFFICULTY_CHANGE)) {
        // Taught only when a level above normal is open, as there is no other tab to change to
        // before that.
        co_await Tutorial::teach(co_await Tutorial::check(INGAME_QUEST_DIFFICULTY_CHANGE), {view_->hardTab()});
    } else if (std::ranges::any_of(given_->dungeon->qsts, isOpenForLeveling)) {
        co_await Tutorial::teach(co_await Tutorial::check(INGAME_LEVELING_QUEST));
    }
}

// First at the button that spreads the menu bar. No, when the tutorial was broken off.
Task<bool> Control::pointAtTab(Tutorial::Lesson lesson, Game::MainMenu::View::Type tab) {
    using Button = Game::MainMenu::View::Type;
    // The tab is pointed at in step 2, after the bar has been spread, so a break-off here leaves
    // the bar as it was.
    if (!co_await Tutorial::step(lesson, 1, {menuBar()->button(Button::Open)})) co_return false;
    if (tab == Button::Map) menuBar()->UnLockMap();
    menuBar()->OnClickOpen(true);
    co_return bool(co_await Tutorial::step(lesson, 2, {menuBar()->button(tab)}));
}

// The quest is taken by value: the routine can be suspended while stamina is being recovered, and
// a reference from the caller might not outlive that.
Routine Control::choose(StoryQuest quest) {
    if (!co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::AP, quest->ap)) co_return;
    // Written only after the stamina is assured, so a refusal leaves the map's argument untouched.
    if (given_->argArea) given_->argArea->quest = quest;
    if (quest->ctgr == QUEST_CATEGORY_DRAMA) {
        // The drama is given the scene that follows it: the map, which receives the quest's reward
        // as clear_reward.
        const auto toMap = Attribute::NoReturnFade(Map::Argument{.quest = quest, .clear_reward = quest->rwd});
        change(Attribute::NoReturnFade(Drama::Argument{quest->drm, toMap, quest->id}));
    } else if (Common::Context::IsLock(Server::Define::LockMenu::COOP_SELECT)) {
        go(BattleQuestParty::Argument{given_->dungeon, quest, given_->areaName});
    } else {
        go(Helper::Argument{given_->dungeon, quest, quest->name});
    }
}

}  // namespace Ashgrove::Scenes::Map::QuestList
