/*
 * Drives the screen after a battle. load() reports the battle and keeps the outcome, open() books
 * what was won and wires up the view, and begin() turns to the first page. From there taps lead
 * through the pages by turnPage(), which shows the items on the last page and finishes after it.
 * Level-up dialogs and tutorial steps come in between, once the player's gauge has been counted.
 */
#include "game/scenes/Result/Control.h"

#include "engine/world/waits.h"
#include "game/battle/rules/GameManager.h"
#include "game/common/scene/Catalogue.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/PlayerLevelupDialogView.h"
#include "game/features/prize/RewardDialog.h"
#include "game/features/summoner/Voice.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/dungeon/messages.h"
#include "game/http/friend/messages.h"
#include "game/scenes/MagatamaSimple/Argument.h"
#include "game/scenes/Result/arenaRows.h"
#include "game/scenes/Result/foes.h"

namespace Ashgrove::Scenes::Result {

const Battle::Model& Control::battle() const { return battle_->model; }

bool Control::teaches(int tutorial) const { return Game::Tutorial::isDue(outcome_.igt, tutorial); }

Task<bool> Control::load() {
    battle_ = argument()->battle;
    if (!battle_) co_return false;
    outcome_ = co_await report(battle_);
    // Unless the refusal is the gate dungeon's timeout, the screen opens only if there is a
    // reward. Later steps rely on this and read outcome_.reward unchecked.
    if (outcome_.refusal != Server::Define::ResCode::GATE_DUNGEON_GK_BATTLE_TIMEOUT) co_return bool(outcome_.reward);
    const auto end = co_await ask(
        Http::Dungeon::GateDungeonResultRequest::Create(Server::Define::Game::GATE_DUNGEON_RESULT_TYPE_TIME_FINISHED));
    co_return bool(end) && turnsBack();
}

void Control::open() {
    // Comes first because it keeps the player's old values in before_, which celebrate() compares
    // with the new ones.
    takeBalances();
    // The cue sheet's name is kept so that end() removes the very sheet added here. It stays empty
    // without a leader, and then neither happens.
    if (const auto* leader = battle().PlayerGroups().front()->Summoner.SCSummoner())
        cueSheetNameSummoner_ = Game::Summoner::Voice::nameOf(*leader);
    if (!cueSheetNameSummoner_.empty()) Game::Summoner::Voice::AddCueSheet(cueSheetNameSummoner_);
    // Must be known before the first tap, since onClickNext refuses to turn the page while a
    // lesson is due.
    awaitsLesson_ = teaches(Server::Define::Tutorial::INGAME_BATTLE_RESULT);

    showFrameWith({});
    view_ = create<View>("Prefabs/Result/result");
    view_->Setup(outcome_, battle());
    view_->onPlayerCounted = [this](int newLevel) { act(afterPlayerGauge(newLevel)); };
    view_->onClickAgain = [this] { act(tryAgain()); };
    view_->onClickNext = [this] {
        if (isInControl() && view_->CanCancel() && !awaitsLesson_) act(turnPage());
    };
}

void Control::showFrameWith(std::optional<Resources> resources) {
    frame({.music = "bgm_result",
           .background = "Prefabs/BG/Result/bg_result",
           .resources = resources,
           .chat = Chat::Normal});
}

void Control::takeBalances() {
    using namespace Server::Define::Game;
    using Http::Result::SCItemTag;
    namespace Player = Game::PlayerInfo::Model;
    const SCReward& reward = *outcome_.reward;
    // Copied before take() brings in the new values; afterwards the old ones could no longer be
    // read from the model.
    before_ = *Player::User;
    Player::take(reward.usr);
    if (reward.usr) {
        Player::SetFriendMax(reward.usr->fndmx);
        // In the gate dungeon its points stand in the place of AP.
        if (before_.apmx == 0 || Player::User->apmx != reward.usr->apmx) before_.apmx = reward.usr->apmx;
        if (before_.fndmx == 0) before_.fndmx = reward.usr->fndmx;  // unknown until the first battle is over
    }
    for (const auto& prize : reward.item)
        if (prize.type == PRIZE_TYPE_ITEM) Player::AddAwakeItem(prize.id, prize.num);

    // The box is told of devils from each source of prizes in the outcome: drops, first, floor and
    // mission prizes, level rewards and the arena's daily bonus.
    Game::DevilBox& box = Game::devilBox();
    // Those who were talked round count since then.
    box.expect(-int(std::ranges::count(reward.item_tag, SCItemTag::TalkDevil, &SCItemTag::id)));
    box.expect(reward.item);
    for (const auto& prize : {outcome_.first_prize, outcome_.floor_reward, outcome_.mission_prize}) box.expect(prize);
    for (const auto& earned : reward.level_reward) box.expect(earned.reward);
    if (outcome_.pvp) box.expect(outcome_.pvp->daily_bonus_reward);
}

Routine Control::begin() { co_return view_->Next(); }

void Control::back() {
    // Going back is ignored in the gate dungeon and in the tutorial.
    if (!battle().IsGateDungeon() && !battle().IsTutorial()) leave();
}

void Control::end() {
    if (!cueSheetNameSummoner_.empty()) Game::Summoner::Voice::RemoveCueSheet(cueSheetNameSummoner_);
}

// Called when the player's gauge has stopped; a newLevel of 0 means that no level was gained.
Routine Control::afterPlayerGauge(int newLevel) {
    if (newLevel > 0) co_await celebrate(newLevel);
    // Clears the flag as it reads it, so the lesson runs once and taps can turn pages again, even
    // if a step below breaks off.
    if (!std::exchange(awaitsLesson_, false)) co_return;
    if (!co_await Game::Tutorial::step(outcome_.igt, 1, {view_->goMoney, view_->goIgtForcus})) co_return;
    co_await engine::nextFrame;  // the page that has called for this can't be turned from within
    view_->Next();
    if (co_await Game::Tutorial::step(outcome_.igt, 2, {view_->goIgtForcus})) co_await turnPage();
}

Routine Control::celebrate(int level) {
    const SCReward& reward = *outcome_.reward;
    // Without a user in the reply before_ serves as both sides, so the dialog gets equal limits
    // and takes the level from the gauge.
    const Http::User::SCUser& after = reward.usr ? *reward.usr : before_;
    co_await engine::seconds(0.3f);
    co_await Game::Player::PlayerLevelupDialogView::show({.level = reward.usr ? after.lv : level,
                                                          .apBefore = before_.apmx,
                                                          .apAfter = after.apmx,
                                                          .friendBefore = before_.fndmx,
                                                          .friendAfter = after.fndmx,
                                                          .fusionGrade = reward.fusion_grade});
    for (const auto& earned : reward.level_reward)
        if (earned.lv <= level)
            co_await Game::RewardDialog::show(earned.reward,
                                              {.type = Game::RewardDialog::Type::Growup, .lv = earned.lv});
    co_await engine::seconds(1);
}

Routine Control::turnPage() {
    // A tap on the item page leaves the screen. On other pages it turns one further, and the items
    // are laid out only on arrival.
    if (view_->page() == View::Page::GetItem) co_return co_await finish();
    view_->Next();
    if (view_->page() == View::Page::GetItem) co_await showItems();
}

Routine Control::chooseSale(std::shared_ptr<Http::Magatama::SCMagatama> stone, Ref<DropView> drop) {
    // Taken before the visit, as the dialog starts from this state and its answer is compared with
    // it.
    const bool wasMarked = std::ranges::count(sellMagatamaList_, stone->uniq) > 0;
    const auto chosen =
        co_await visit(MagatamaSimple::Argument{.mgtm = stone, .isSell = true, .isDefaultSell = wasMarked});
    // No answer, or the same one as before, leaves list and mark alone. So a stone can't be
    // entered twice.
    if (!chosen || chosen->isSell == wasMarked) co_return;
    if (chosen->isSell)
        sellMagatamaList_.push_back(stone->uniq);
    else
        std::erase(sellMagatamaList_, stone->uniq);
    drop->showSale(chosen->isSell ? DropView::Sale::WillSell : DropView::Sale::Keep);
}

Routine Control::offerFriendship(int userId) {
    using Server::Define::Game::FRIEND_OFFER_ROUTE_BATTLE_RESULT;
    // If the request fails, the row stays as it was and the offer can be made again.
    if (!co_await ask(Http::Friend::FriendOfferRequest::Create(userId, FRIEND_OFFER_ROUTE_BATTLE_RESULT))) co_return;
    items_->SetFriendOfferDone(userId);
    if (teaches(Server::Define::Tutorial::INGAME_FRIEND_OFFER)) co_await Game::Tutorial::teach(outcome_.igt, {}, 2);
}

// Besides the view's own parts, this enters the rows and drops that the item page creates.
void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, SummonerView, DevilView, LevelUpView, BonusBalloonView, BtnNextEvent, VerticalGradient,
                   ViewSecretDungeon, ItemPage, RowTitleView, ItemTag, DropView, RowAssistView, PvpRowView,
                   ItemPageSecretDungeonView, ItemPageGateKeeperView>();
}

}  // namespace Ashgrove::Scenes::Result
