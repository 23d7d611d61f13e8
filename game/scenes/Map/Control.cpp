/*
 * Runs the map screen. load() fetches the map, open() builds the view, and arrive() tells missed
 * stories and then goes to the panel, an area of the story or a quest list, as destinationOf()
 * decides. Each of these ways ends in settle(), which shows orders and newly opened areas. The
 * steps share map_, wish_ and clear_reward_, and much of what these hold is emptied on use so that
 * it appears only once.
 */
#include "game/scenes/Map/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/lockMessage.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/order/orders.h"
#include "game/features/prize/RewardDialog.h"
#include "game/features/services/EventTrackerPluginManager.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Home/Argument.h"
#include "game/scenes/Map/Open/Argument.h"
#include "game/scenes/Map/Open/Control.h"
#include "game/scenes/Map/Panel/Argument.h"
#include "game/scenes/Map/Panel/Control.h"
#include "game/scenes/Map/QuestList/Argument.h"
#include "game/scenes/Map/QuestList/Control.h"
#include "game/scenes/Map/QuickList/Argument.h"
#include "game/scenes/Map/QuickList/Control.h"
#include "game/scenes/Map/Setting/Control.h"
#include "game/scenes/PlayerSimple/Argument.h"

namespace Ashgrove::Scenes::Map {

using Common::Static::Preference;

namespace {

// Holds who has read on this device that the area has opened: the server doesn't hear of it until the player goes on.
std::string readerKey(const Http::Map::SCDungeon& area) { return "MapOpenRead_" + std::to_string(area.id); }

bool isPanelLocked() { return Common::Context::IsLock(Server::Define::LockMenu::MAINMENU_MAP); }

}  // namespace

Task<bool> Control::load() {
    wish_ = argument();
    clear_reward_ = std::exchange(wish_->clear_reward, {});  // not again when the player comes back here
    Game::devilBox().expect(clear_reward_);
    if (wish_->is_tutorial)
        co_await loadFirstRun();
    else
        map_ = co_await ask(Http::Map::MapRequest::Create());
    // Both branches report failure through map_, so this one check serves the first run too.
    if (!map_) co_return false;

    Game::PlayerInfo::Model::Setup(map_->usr);
    session.tipsLv = map_->tips_lv;
    // The server's lesson goes before the one the caller handed in.
    if (!map_->igt) map_->igt = wish_->in_game_tutorial;
    if (!map_->gd) map_->gd = std::make_shared<Http::Map::SCGateDungeon>();
    namespace Tracker = Common::EventTrackerPluginManager;
    for (auto& area : map_->dngs) {
        // The server's flag holds only until this player has read the news here. If
        // "MapOpenRead_12" holds 501, area 12 is no longer new to user 501, but still is to user
        // 502. The key keeps one user, so the latest reader replaces the one before.
        area.is_add = area.is_add && Preference<int>{readerKey(area)}.get() != session.UserID();
        // Tests the flag as narrowed above, so the event is not sent again once the news has been
        // read.
        if (area.id == Tracker::SecondAreaID && area.is_add) Tracker::TrackEvent(Tracker::Event::FirstAreaComplete);
    }
    co_return co_await needs({"map.png"});
}

// The first run has its own request. Its reply is copied into a MapResponse so that the rest of
// the screen works on map_ in either case; fields not copied keep their defaults.
Routine Control::loadFirstRun() {
    const auto reply = co_await ask(Http::Tutorial::TutorialMapRequest::Create());
    if (!reply) co_return;
    Game::PlayerInfo::Model::AwakeItems = {};
    menus_ = reply->menus;
    map_ = std::make_shared<Http::Map::MapResponse>();
    map_->usr = reply->usr;
    map_->qck = reply->qck;
    map_->dngs = reply->dngs;
    map_->gd = reply->gd;
    map_->ofr_gch = reply->ofr_gch;
    map_->tips_lv = reply->tips_lv;
    map_->like_cnt = reply->like_cnt;
    map_->acts = reply->acts;
}

void Control::open() {
    view_ = View::Create(map_->dngs, map_->acts);
    view_->onDungeon = [this](const Area& area) {
        // In the first run a tap on an area does nothing, as the tutorial leads the way.
        if (!wish_->is_tutorial) act(showQuests(area, true));
    };
    view_->peopleView->onTriManClick = [this](const Game::Social::Activity& activity) { act(meet(activity)); };

    overlay_ = create<ResourceView>("Prefabs/Map/map_resource_root");
    overlay_->btnQuickList->onClick.add([this] { add(QuickList::Argument{map_->qck}); });
    symbol_ = Game::PlayerInfo::SymbolView::Create(*Game::PlayerInfo::Model::User, overlay_->symbolRoot, false, false);

    frame({.tab = Tab::Story,
           .menus = menus_,
           .music = "bgm_map",
           .banner = "map_area_msg",
           .back = true,
           .resources = Resources::Map,
           .chat = Chat::Normal});
    // While the panel is locked the key only explains the lock and never reaches back().
    backButton()->onClick = [this] { isPanelLocked() ? Common::Context::DispLockMsg() : back(); };
}

void Control::show() { backButton()->SetLock(isPanelLocked()); }

Routine Control::begin() {
    // Not awaited, so begin() ends without waiting for the stories and visits in arrive().
    act(arrive());
    co_return;
}

void Control::back() {
    // Going back from the map means opening the panel over it. Only with the panel locked does it
    // lead home, and not even then in the first run.
    if (!isPanelLocked()) return act(showPanel());
    if (!wish_->is_tutorial) change(Sys::Scene::anew(Home::Argument()));
}

void Control::end() { ZORNFW::uGUI::Manager::ClearGroup("map"); }

Routine Control::arrive() {
    // Stories come first, one after another, before the map moves anywhere.
    for (const auto& story : map_->missed)
        if (!session.toldStories.contains(story.drama_path))  // it was told just now
            co_await visit(
                Drama::Argument{.path = story.drama_path, .awake_summoner = story.awake_summoner, .canWait = true});
    const Destination to = destinationOf(*wish_, *map_);
    // Kept for showQuests(), which passes it to each quest list it opens.
    questID_ = to.questID;
    if (to.kind == Destination::Panel) co_return co_await showPanel();
    if (to.kind == Destination::Story) co_return co_await showStory(to.area);
    co_await showQuests(to.area, false);
}

Routine Control::showStory(Area area) {
    view_->peopleView->Restart(false);
    co_await view_->FocusStory(area);
    // The exchange empties the member before the dialog opens, so a later quest list can't show
    // the reward again.
    if (const auto reward = std::exchange(clear_reward_, {})) co_await Game::RewardDialog::show(reward);
    co_await settle();
    if (wish_->is_tutorial) co_await leadToFacility();
}

Routine Control::showQuests(Area area, bool wasInSight) {
    view_->peopleView->Stop(false);
    // The move to the area is not awaited, so the quest list opens while it runs.
    run(view_->Focus(area));
    // The reward and the offer are taken out of their members as they are handed over, so a list
    // opened later gets neither.
    co_await visit(QuestList::Argument{.dungeon = area,
                                       .areaName = area->name,
                                       .questID = questID_,
                                       .argArea = wish_,
                                       .quickStoryQuest = map_->qck ? map_->qck->story : nullptr,
                                       .igt = map_->igt,
                                       .igt_quest = map_->igt_quest,
                                       .clear_reward = std::exchange(clear_reward_, {}),
                                       .offer = std::exchange(map_->ofr, {})});
    view_->peopleView->Restart(false);
    co_await view_->Back(wasInSight);
    co_await settle();
}

Routine Control::showPanel() {
    // Must be built before the lines below: it copies is_move_story, which is then cleared.
    const Panel::Argument panel{map_, wish_->is_move_story, wish_->is_igt};
    // The wish is used up here.
    wish_->quick = {};
    wish_->quest = {};
    wish_->is_move_story = false;
    view_->peopleView->Stop(false);
    run(view_->FocusPanel(currentArea(map_->dngs)));
    co_await visit(panel);

    // map_ outlives the visit, so a panel opened later starts from these values and not from the
    // first reply's.
    map_->pvp_end_ts = map_->pvp_season_end_ts = 0;
    map_->pvp_beta = true;
    // A reward not shown by now is dropped.
    clear_reward_ = {};
    view_->peopleView->Restart(false);
    co_await view_->Back(false);
    co_await settle();
}

// What waits for the map to come to rest.
Routine Control::settle() {
    co_await Game::Order::showNewest();
    // Taken once, before any area is opened on the map, so that both loops go through the same
    // areas.
    const std::vector<Area> opened = newlyOpenedAreas(map_->dngs);
    for (const Area& area : opened) {
        co_await view_->FocusStory(area);
        co_await view_->open(area);
    }
    // The first run sees its areas open but gets no lesson or news about them, and their reader
    // keys stay unwritten.
    if (wish_->is_tutorial) co_return;
    // igt_act is emptied only if somebody is in sight. Otherwise the lesson waits for the next
    // time the map settles.
    if (view_->peopleView->isAnybodyInSight()) co_await Game::Tutorial::teach(std::exchange(map_->igt_act, {}));
    // Only the last announcement offers to enter, so that going in doesn't cut the others short.
    // The areas run from the back of the list: with 4, 5 and 6 new, the news comes as 6, 5, 4, and
    // 4 has the button.
    for (const Area& area : opened) co_await announce(area, area == opened.back());
}

Routine Control::announce(Area area, bool canEnter) {
    Open::Argument news{
        {{.msg = GetText("map_open_msg", area->name), .buttons = {Common::UI::Dialog::Button::Close()}}}, area};
    if (canEnter) {
        // Close is button 0 and this one becomes button 1, the index tested after the visit.
        news.buttons.push_back(Common::UI::Dialog::Button::Ok());
        news.buttons.back().text = GetText("map_open_enter");
    }
    const auto answer = co_await visit(news);
    // Written whichever way the dialog was closed, and saved at once so that the news doesn't
    // return if the game ends here.
    Preference<int>{readerKey(*area)}.set(session.UserID());
    engine::Preferences::current().save();
    if (answer && answer->buttonClickedIndex == 1) co_await showQuests(answer->dungeon, true);
}

Routine Control::meet(Game::Social::Activity activity) {
    // The people stand still while the card is open. The Restart below takes the same flag and
    // must follow on every path, so it comes before the early return.
    view_->peopleView->Stop(true);
    // The reaction button works only while likes remain and this activity still takes one. With
    // like_cnt at 0 it is off, even if is_rctn is true.
    const auto card =
        co_await visit(PlayerSimple::Argument{.user_id = activity->usr->user_id,
                                              .route = Server::Define::Game::FRIEND_OFFER_ROUTE_ACTIVITY,
                                              .user_data = activity->usr,
                                              .current_text = activity->stu,
                                              .current_text_uniq = activity->uniq,
                                              .reaction_text = activity->rctn,
                                              .interactable_reaction_button = map_->like_cnt > 0 && activity->is_rctn,
                                              .is_reaction = !activity->is_rctn,
                                              .reaction_remain = map_->like_cnt});
    view_->peopleView->Restart(true);
    // The card may bring newer data on the player, which the next card then starts from.
    if (card && card->user_data) activity->usr = card->user_data;
    const auto thanks = card ? card->activitySocialRewardSendResponse : nullptr;
    // Without this reply no reaction went through, so no like is used up.
    if (!thanks) co_return;

    // Keeps the map in step with the server without a new request: this activity takes no second
    // reaction, and 3 likes become 2.
    activity->is_rctn = false;
    --map_->like_cnt;
    // Awaited, so the sound and the new resources follow once the item has reached the symbol.
    if (thanks->reward) co_await view_->peopleView->CreateRewardItem(activity, *thanks->reward, symbol_->GetCenter());
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::MAP_FAME_GET);
    Game::PlayerInfo::Model::SetResource(thanks->resource);
}

void Control::TutorialEnd() {
    // Does nothing when the map came without a lesson. map_ must be loaded by then.
    if (map_->igt) Game::Tutorial::InGameTutorialEnd(map_->igt->id);
}

Routine Control::leadToFacility() {
    using Button = Game::MainMenu::View::Type;
    co_await Game::Tutorial::tell(session.TutorialPrefix + "011", {menuBar()->button(Button::Open)});
    // The menu has to be open before the next hint can point at a button in it.
    menuBar()->OnClickOpen(true);
    co_await Game::Tutorial::tell(session.TutorialPrefix + "012", {menuBar()->button(Button::Facility)});
    // Ends the map's share of the first run; the facility carries the tutorial on.
    change(Sys::Scene::anew(Facility::Argument{.is_tutorial = true}));
}

// Enters the map and the five screens that belong to it, with their views.
void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Open::Control>();
    all.screen<Panel::Control>();
    all.screen<QuestList::Control>();
    all.screen<QuickList::Control>();
    all.screen<Setting::Control>();
    all.components<View, ItemView, ResourceView, Open::View, Panel::View, QuestList::View, QuickList::View,
                   Setting::View>();
}

}  // namespace Ashgrove::Scenes::Map
