/*
 * Runs the home screen, from the server's reply to the dialogs that greet the player. load must
 * succeed before open, which builds the stage, the view and the challenge tasks from home_. begin
 * then runs welcome beside a loop that watches for invitation rewards. welcome shows its dialogs
 * one after another, each awaited before the next. Replies wait in session.untold until they are
 * told, and results of the offer dialogs are written back to home_ or the view.
 */
#include "game/scenes/Home/Control.h"

#include "engine/templates/Template.h"
#include "framework/time/Manager.h"
#include "game/common/connect/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/lockMessage.h"
#include "game/common/ways/returns.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/dungeon/ScheduleView.h"
#include "game/features/dungeon/toDungeon.h"
#include "game/features/menu/Transition.h"
#include "game/features/prize/RewardDialog.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/LockMenu.h"
#include "game/http/master/master.h"
#include "game/scenes/DungeonSelect/Argument.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/GrowupOffer/Argument.h"
#include "game/scenes/Home/ModelView.h"
#include "game/scenes/Home/PvpTierView.h"
#include "game/scenes/Home/View.h"
#include "game/scenes/LoginBonus/Argument.h"
#include "game/scenes/Notice/Argument.h"
#include "game/scenes/Offer/Argument.h"
#include "game/scenes/Shop/PackBuy/Argument.h"
#include "game/scenes/Society/Mission/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Home {

Task<bool> Control::load() {
    home_ = co_await ask(Http::Home::HomeRequest::Create());
    session.home_ts = ZORNFW::Common::Time::Manager::clientTime();
    if (!home_) co_return false;
    // Kept in the session rather than here, so that news can still be told by a later Home if this
    // one ends before its welcome.
    session.untold.push_back(home_);
    Game::PlayerInfo::Model::Setup(home_->usr);
    Game::PlayerInfo::Model::AwakeItems = home_->awake_items;
    if (home_->tier_reward) Game::devilBox().expect(home_->tier_reward->rewards);
    if (home_->rank_reward) Game::devilBox().expect(home_->rank_reward->rewards);
    for (const auto& daily : home_->daily_prizes) Game::devilBox().expect(daily.prize);
    // Reads the player that Model::Setup has stored above.
    ZORNFW::Text::Manager::SetSystemData("rank_name", Game::PlayerInfo::Model::User->rnknm);
    co_return co_await needs({"home.scene"});
}

void Control::open() {
    namespace Dungeon = Game::Dungeon;
    frame({.tab = Tab::Home,
           .menuType = Game::MainMenu::MenuType::NORMAL,
           .menus = home_->menus,
           .music = "bgm_home",
           .resources = Resources::Normal,
           .chat = Chat::Normal});
    setUpStage();
    // Whole seconds in milliseconds: 12345 becomes 12000.
    const int64_t now = ZORNFW::Common::Time::Manager::clientTime() / 1000 * 1000;  // to the second
    const auto today = Dungeon::openings(Common::Context::master().gd_scheduel, now, Dungeon::timeOfDay(now));
    // One open gate in today's schedule is enough.
    const bool isGdOpen = std::ranges::count(today, Dungeon::Opening::State::Open, &Dungeon::Opening::state) > 0;
    view_ = create<View>("Prefabs/Home/home_ui");
    view_->Setup(*home_, isGdOpen);
    challengeTask_ = Game::ChallengeTask::Control::Create(home_->challenge_task, home_->challenge_task_reward_num,
                                                          view_->GetTrsChallengeTaskRoot());
    listen();
}

void Control::setUpStage() {
    std::vector<std::string> devils;
    for (const int id : home_->party) {
        const auto& kind = Common::Context::FindDevil(id);
        // An unknown devil leaves an empty name, so that the others keep their places in the
        // party.
        devils.push_back(kind ? kind->img : "");
    }
    own(engine::Template::find("home")->create(&node()))->get<ModelView>()->Setup(devils);
    // Undone in end, as the setting is shared and outlives this screen.
    Common::Context::SetEnableClearCamera(false);
}

void Control::end() { Common::Context::SetEnableClearCamera(true); }

void Control::listen() {
    view_->onClickPresent = [this] { go(Present::Argument()); };
    view_->onClickItemList = [this] { go(ItemList::Argument()); };
    view_->onClickFriend = [this] {
        // The button still answers while the menu is locked, but with the reason instead of the
        // screen.
        if (Common::Context::IsLock(Server::Define::LockMenu::FRIEND)) return Common::Context::DispLockMsg();
        go(Friend::Argument());
    };
    view_->onClickOrder = [this] { go(Society::Mission::Argument()); };
    view_->onClickGacha = [this] { go(Gacha::Argument()); };
    view_->onClickBanner = Game::Transition::Change;
    view_->onClickOffer = [this](const std::shared_ptr<Http::Offer::SCOffer>& offer) { act(showOffer(offer)); };
    view_->onClickGrowupOffer = [this](int64_t id) { act(showGrowupOffer(id)); };
    view_->onClickGDSchedule = [this] {
        own(Game::Dungeon::ScheduleView::Create())->onClickMoveGD = [this] { moveToGateDungeon(); };
    };
}

Routine Control::begin() {
    // Not awaited, so that the loop below runs at the same time.
    act(welcome());
    for (;; co_await engine::nextFrame)
        if (session.HasNewQuarvelRewardMessage && isInControl()) act(tellOfInvitations());
}

Routine Control::welcome() {
    // Cleared as it is read, so the same argument does not bring the notices twice.
    if (std::exchange(argument()->is_after_login, false)) co_await visit(Scenes::Notice::Argument());
    // The list is emptied before the first dialog: each reply is told once, and one that arrives
    // meanwhile is left for the next welcome.
    for (const auto& news : std::exchange(session.untold, {})) {
        if (news->login_bonus) co_await visit(LoginBonus::Argument{news->login_bonus, news->faq});
        if (const auto dialog = news->tier_reward ? own(PvpTierView::Create(*news->tier_reward)) : nullptr)
            co_await dialog->present(news->rank_reward);
        if (news == home_) co_await showOffers();  // older ones can have been bought in the shop
        for (const auto& daily : news->daily_prizes)
            co_await Game::RewardDialog::show(
                daily.prize.empty() ? nullptr : daily.prize[0],
                {.type = Game::RewardDialog::Type::DailyGem, .end_ts = daily.term_end_ts});
    }
    if (home_->daily_prizes && home_->daily_prizes.empty()) co_return;
    // Lessons come last, when no dialog of the welcome covers what they point at.
    co_await Game::Tutorial::teach(home_->igt,
                                   challengeTask_ ? challengeTask_->tutorialTargets() : Game::Tutorial::Targets());
}

// Each offer waits until the one before it is closed. An id of 0 means that there is no level
// offer.
Routine Control::showOffers() {
    if (home_->reccomend_item) co_await visit(Shop::PackBuy::Argument{home_->reccomend_item, true});
    if (home_->growup_offer_id != 0) co_await showGrowupOffer(home_->growup_offer_id);
    if (home_->offer && home_->offer->pcks) co_await showOffer(home_->offer);
}

Routine Control::tellOfInvitations() {
    // Lowered before the wait, or the loop in begin could start a second message while this one is
    // being read.
    session.HasNewQuarvelRewardMessage = false;
    co_await reads(session.QuarvelRewardMessage);
}

Routine Control::askToLeave() {
    if (!co_await agrees(GetText("home_back_msg"))) co_return;
    Common::Static::ReturnTitle();
}

Routine Control::showOffer(std::shared_ptr<Http::Offer::SCOffer> offer) {
    const auto result = co_await visit(Offer::Argument{offer});
    // Closed without a purchase, so nothing needs marking.
    if (!result || result->bought == 0) co_return;
    // The bought pack is marked wherever it is in stock, and packs bought earlier stay marked.
    // This comes before UpdateOffer, so that the view is refreshed after the marks are set.
    for (const auto& stock : home_->stock_offer)
        for (auto& pack : stock.pcks) pack.is_bought |= pack.uniq == result->bought;
    view_->UpdateOffer();
}

Routine Control::showGrowupOffer(int64_t id) {
    const auto result = co_await visit(GrowupOffer::Argument{id});
    // The notice goes only when the offer was taken; closing the dialog leaves it.
    if (result && result->is_got) view_->DeleteGrowupNotice(result->id);
}

void Control::OnClickTutorialFacility() {
    menuBar()->ResetButtonTag(Game::MainMenu::View::Type::Facility);
    change(Sys::Scene::anew(Facility::Argument{.is_tutorial = true}));
}

// The schedule only offers it while the gate is open.
void Control::moveToGateDungeon() {
    // A run under way comes first and is taken up again, even if gd_id names a gate. With neither
    // a run nor a gate nothing happens.
    if (home_->is_gd_playing)
        change(Game::Dungeon::toDungeon({.is_restart = true}));
    else if (home_->gd_id != 0)
        go(DungeonSelect::Argument{home_->gd_id});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, Banner, BannerStrip, NoticeOffer, Notification, ModelView, PvpTierView>();
}

}  // namespace Ashgrove::Scenes::Home
