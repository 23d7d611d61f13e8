/*
 * Runs the arena's lobby: it asks the server for the player's standing and for the current page's
 * list, shows both through the view, and turns clicks into routines or moves to other screens.
 * Replies are kept in the model, and a page is drawn from there by showPage once RequestServer has
 * its list. A pending lesson waits in igt_, taken from the standing or from a later list.
 * SetInGameTutorial looks at it after the greeting, after a page change and after a reload, as its
 * steps depend on the open page.
 */
#include "game/scenes/Pvp/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/payment/pay.h"
#include "game/features/payment/recover.h"
#include "game/features/playerinfo/Push.h"
#include "game/http/define/Tutorial.h"
#include "game/http/party/messages.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Pvp/Briefing/Argument.h"
#include "game/scenes/Pvp/Briefing/Control.h"
#include "game/scenes/Pvp/Defense/Argument.h"
#include "game/scenes/Pvp/Defense/Control.h"
#include "game/scenes/Pvp/DefenseDevilSelect/Control.h"
#include "game/scenes/Pvp/DefenseSummonerList/Control.h"
#include "game/scenes/Pvp/dialogs.h"
#include "game/scenes/Result/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Pvp {
namespace {

constexpr int PVP_OPPONENT_GET_FREE_UPDATE = 0, PVP_OPPONENT_GET_PAY_UPDATE = 1;
// Two neighbouring entries bound one band, so the four numbers give three bands: places 1 to 10,
// 11 to 50 and 51 to 100.
constexpr int placesBeforeBand[] = {0, 10, 50, 100};

// The device tells the player when the first of the resting rivals is back.
void remindOfRematch(const Http::Array<Http::Pvp::SCRival>& rivals) {
    std::optional<int64_t> first;
    // Zero means there is nothing to wait for, so it is skipped. With 0, 500 and 300 the result is
    // 300; with zeros alone no reminder is set.
    for (const auto& rival : rivals)
        if (rival.retry_ts > 0) first = std::min(rival.retry_ts, first.value_or(rival.retry_ts));
    if (first) Game::Push::UpdateRivalRematch(*first);
}

// What others have marked in their own boxes is nothing to the player.
void RemoveDevilStatus(const Http::Array<Http::Pvp::SCRank>& ranks) {
    for (auto& rank : ranks)
        for (auto& devil : rank.devils) devil.is_new = devil.is_lck = false;
}

}  // namespace

void Control::receive(const Handover& result) {
    // The type is cast straight to a page, so its numbering has to stay in step with Tab.
    if (const auto briefing = result.as<Briefing::Result>()) model_.tab = Page(briefing->type);
    if (result.as<Result::Result>()) model_.tab = saveTab;
}

Task<bool> Control::load() {
    // saveTab is static and outlives the lobby, so one made anew after a battle still knows which
    // page was shown last.
    if (argument()->isFromBattle) model_.tab = saveTab;
    model_.Pvp = co_await ask(Http::Pvp::PvpRequest::Create());
    // The standing is a must, as open and greet read it without a test.
    if (!model_.Pvp) co_return false;
    Game::PlayerInfo::Model::take(model_.Pvp->user);
    if (model_.Pvp->igt && !model_.Pvp->igt->prfx.empty()) igt_ = model_.Pvp->igt;
    // The answer is left aside: the lobby opens even when its first list hasn't come.
    co_await RequestServer(model_.tab, model_.rankingType);
    co_return true;
}

void Control::open() {
    frame({.tab = Tab::None,
           .music = "bgm_drama_danger",
           .background = "Prefabs/BG/Pvp/bg_pvp",
           .title = "pvp_title",
           .back = true,
           .resources = Resources::Pvp,
           .chat = Chat::Normal});
    view_ = create<View>("Prefabs/Pvp/pvp_ui");
    view_->SetupSelf(*model_.Pvp);
    showPage();

    view_->tab->onChangeTab = [this](int index) { act(ChangeTab(Page(index), model_.rankingType)); };
    view_->tabRanking->onChangeTab = [this](int index) { act(ChangeTab(Page::Ranking, RankingType(index))); };
    view_->btnRewardList->onClick.add([this] { act(showRewards()); });
    view_->btnDefenseDeck->onClick.add([this] { act(editDefence()); });
    view_->btnShop->onClick.add([this] { go(PvpShop::Argument()); });
    view_->btnReload->onClick.add([this] { act(reload()); });
    view_->onClickBattle = [this](const Adversary& adversary) { act(fight(adversary)); };
    view_->onClickSummoner = [this](const Http::Pvp::SCRank& entry) {
        if (entry.smn) add(SummonerSimple::Argument{entry.smn, entry.user ? entry.user->name : ""});
    };
    view_->onClickDevil = [this](const auto& entry, const Game::DevilRef& devil) { showDevil(entry, devil); };
}

Routine Control::begin() {
    act(greet());
    co_return;
}

Routine Control::greet() {
    for (const std::string& message : model_.Pvp->dialog_mes) co_await reads(message);
    co_await SetInGameTutorial();
}

// The lists

template <class Reply>
bool Control::keepList(std::shared_ptr<Reply>& kept, const Answer<Reply>& reply) {
    // A failed request leaves the kept list as it was.
    if (!reply) return false;
    kept = reply;
    // Replies that have no igt field skip this at compile time. A lesson that is already pending
    // is never replaced by one that comes with a list.
    if constexpr (requires { reply->igt; })
        if (!igt_ && reply->igt && !reply->igt->prfx.empty()) igt_ = reply->igt;
    return true;
}

// Says whether the model has the page's list now. Only the season's ranking is asked for every time.
Task<bool> Control::RequestServer(Page page, RankingType ranking) {
    using namespace Http::Pvp;
    if (page == Page::Pvp) {
        if (model_.Opponent) co_return true;
        co_return keepList(model_.Opponent, co_await ask(PvpOpponentGetRequest::Create(PVP_OPPONENT_GET_FREE_UPDATE)));
    }
    if (page == Page::Rival) {
        // The reminder is set only when the list has just come, not each time the player returns
        // to the page.
        if (!model_.Rival && keepList(model_.Rival, co_await ask(PvpRivalGetRequest::Create())))
            remindOfRematch(model_.Rival->list);
        co_return model_.Rival != nullptr;
    }
    if (page == Page::Log) {
        if (model_.Log) co_return true;
        co_return keepList(model_.Log, co_await ask(PvpLogGetRequest::Create()));
    }
    if (ranking == RankingType::History) {
        auto& champions = model_.HistoryRanking;
        if (!champions && keepList(champions, co_await ask(PvpHistoryRankingGetRequest::Create())))
            RemoveDevilStatus(champions->list);
        co_return champions != nullptr;
    }
    // The ranking type picks the band: SeasonMiddle is 1, so start is 10 + 1 = 11 and end is 50.
    // History must have returned above, since its index 3 would read past the end of the table.
    const int start = placesBeforeBand[int(ranking)] + 1, end = placesBeforeBand[int(ranking) + 1];
    const auto reply = co_await ask(PvpSeasonRankingGetRequest::Create(start, end));
    if (reply) RemoveDevilStatus(reply->list);
    co_return keepList(model_.SeasonRanking, reply);
}

// Without its list the page isn't turned.
Routine Control::ChangeTab(Page page, RankingType ranking) {
    // The model still names the old page here, so this sets the tabs back to what is on show.
    if (!co_await RequestServer(page, ranking)) co_return view_->showTabs(model_);
    model_.tab = page;
    model_.rankingType = ranking;
    showPage();
    co_await SetInGameTutorial();
}

// Draws whatever page the model names, so the model has to be changed before the call. The banners
// stand in the order of Tab.
void Control::showPage() {
    constexpr const char* banners[] = {"pvp_info_pvp", "pvp_info_rival", "pvp_info_log", "pvp_info_ranking"};
    saveTab = model_.tab;
    setBanner(GetText(banners[int(model_.tab)]));
    view_->showTabs(model_);
    view_->showList(model_);
}

// The tutorials

Routine Control::SetInGameTutorial() {
    using namespace Server::Define::Tutorial;
    // isDue is asked before the id is read, because igt_ may be empty. The battle's lesson has no
    // step in the lobby and is dropped too.
    if (!Game::Tutorial::isDue(igt_) || igt_->id == INGAME_ARENA_BATTLE) co_return igt_.reset();
    if (igt_->id == INGAME_ARENA) co_return co_await teachFirstFight();
    if (igt_->id == INGAME_ARENA_DEFENSE_PARTY) {
        if (co_await Game::Tutorial::step(igt_, 1, {view_->btnDefenseDeck})) co_await editDefence();
        co_return;
    }
    Game::Tutorial::Targets targets;
    if (igt_->id == INGAME_ARENA_BATTLE_TAB) targets = {view_->btnRewardList, view_->trsWinCountRoot, view_->btnReload};
    if (igt_->id == INGAME_ARENA_RANKING_TAB)
        targets = {view_->tabRanking->node().children()[int(RankingType::History)]};
    // The exchange empties igt_ before the wait, so a page change meanwhile can't start the same
    // lesson again. An id that matched nothing above is taught without targets.
    co_await Game::Tutorial::teach(std::exchange(igt_, {}), targets);
}

// It leads to the first rival, and ends in the briefing.
Routine Control::teachFirstFight() {
    // The first step doesn't run on into the second. ChangeTab ends in SetInGameTutorial, which
    // calls this method again, now with the rivals' page open.
    if (model_.tab != Page::Rival) {
        const Ref<Node> rivalTab = view_->tab->node().children()[int(Page::Rival)];
        if (co_await Game::Tutorial::step(igt_, 1, {rivalTab})) co_await ChangeTab(Page::Rival, model_.rankingType);
        co_return;
    }
    // An empty list has no first row, and then there is no first rival to read either, so the row
    // is tested before the fight.
    if (co_await Game::Tutorial::step(igt_, 2, {view_->firstRow}) && view_->firstRow)
        co_await fight(Adversary::of(*model_.Rival->list.begin()));
}

// The buttons

Routine Control::fight(Adversary adversary) {
    // The stamina comes first, so no party is fetched for a fight the player can't enter. The
    // adversary is passed by value because the routine outlives the click that started it.
    if (!co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::PvP, adversary.usePoint)) co_return;
    const auto reply = co_await ask(Http::Party::PartyRequest::Create(false, 0));
    if (!reply) co_return;
    // The box gets the fresh devils before the briefing is entered with the party from the same
    // reply.
    Game::devilBox().SetOwnDevils(reply->devils, reply->devil_max);
    go(Briefing::Argument{adversary, Game::Party::Model::of(*reply), igt_});
}

Routine Control::editDefence() {
    const auto reply = co_await ask(Http::Pvp::PvpDefensePartyRequest::Create());
    if (reply.code < 0) Common::Static::ReturnTitle();
    if (!reply) co_return;
    Game::devilBox().SetOwnDevils(reply->devils, reply->devil_max);
    Defense::Argument defence{.summoners = reply->summoners, .igt = igt_};
    if (reply->party) defence.party = reply->party;
    // The snapshot is taken only after the server's party is in place. Taken earlier, it would
    // hold the empty default, and an untouched party would count as edited.
    defence.SetOriginalParty();
    go(defence);
}

// The server's clock decides what is paid, whichever form of the dialog the player has seen.
Routine Control::reload() {
    // With no list yet there is nothing to replace, so the page is opened with the free request
    // instead.
    if (!model_.Opponent) co_return co_await ChangeTab(Page::Pvp, model_.rankingType);
    // The price is read now, because keepList below replaces the reply it comes from.
    const auto price = Game::Payment::Price::cp(model_.Opponent->update_point);
    int answer = ReloadDlgView::HasBecomeFree;
    bool isPay = false;
    // The starting value makes the loop run at least once. Each time the dialog answers that the
    // reload has become free, a new one is made and isPay is read afresh, so only the last form
    // counts.
    while (answer == ReloadDlgView::HasBecomeFree) {
        const auto dialog = ReloadDlgView::Create(*model_.Opponent);
        isPay = dialog->isPay();
        answer = co_await answerOf(dialog);
    }
    if (answer != ReloadDlgView::Ok || (isPay && !co_await Game::Payment::affords(price))) co_return;
    const auto reply = co_await ask(Http::Pvp::PvpOpponentGetRequest::Create(PVP_OPPONENT_GET_PAY_UPDATE));
    if (!keepList(model_.Opponent, reply)) co_return;
    showPage();
    // Only the reply's flag leads to settling the price; isPay served just to check beforehand
    // that the player can afford it.
    if (reply->is_pay_updated) {
        Game::Payment::settle(*reply, price);
        co_await reads(GetText("pvp_reload_pay_updated"));
    }
    co_await SetInGameTutorial();
}

Routine Control::showRewards() { co_await answerOf(RewardDlgView::Create(*model_.Pvp)); }

// A champion's devil is shown as it was then.
void Control::showDevil(const Http::Pvp::SCRank& entry, const Game::DevilRef& devil) {
    // A champion's devil is passed whole from the record, while one from the season is named by
    // its owner and uniq. An entry without a user, or with a negative id, opens nothing.
    if (model_.rankingType == RankingType::History)
        add(DevilSimple::Argument{.devil = devil});
    else if (entry.user && entry.user->usr_id >= 0)
        add(DevilSimple::Argument{.userId = entry.user->usr_id, .uniqId = devil->uniq});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Briefing::Control>();
    all.screen<Defense::Control>();
    all.screen<DefenseSummonerList::Control>();
    all.screen<DefenseDevilSelect::Control>();
    all.components<View, ItemPvpView, ItemRivalView, ItemLogView, ItemRankingView, ReloadDlgView, RewardDlgView,
                   ItemRewardView, Briefing::View, Briefing::PartyView>();
}

}  // namespace Ashgrove::Scenes::Pvp
