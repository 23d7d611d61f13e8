/*
 * Draws the arena's lobby from the model: the player's standing, the tabs, and one list at a time
 * in a single scroll. showList chooses the row type and its template for the page, then
 * listAdversaries or listRanks hands fillList a function that dresses one row. The model is only
 * read here, and clicks go out through the view's actions.
 */
#include "game/scenes/Pvp/View.h"

#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Pvp {

void View::created() {
    // The titles follow the order of Tab and RankingType, whose values showTabs passes on as
    // indexes.
    tab->SetTexts({"pvp_tab_pvp", "pvp_tab_rival", "pvp_tab_log", "pvp_tab_ranking"});
    tabRanking->SetTexts({"pvp_ranking_high", "pvp_ranking_middle", "pvp_ranking_low", "pvp_ranking_history"});
}

void View::SetupSelf(const Http::Pvp::PvpResponse& standing) {
    userName->setText(standing.user ? standing.user->name : "");
    if (const auto& summoner = Common::Context::FindSummoner(standing.user ? standing.user->smn_id : 0))
        Common::UI::showPicture(summonerImg, GetImageFilePath(Common::Static::Icon::SummonerTall, summoner->img));
    Game::Pvp::IconTierView::Create(standing.tier, standing.ranking_point, trsTierRoot, true);
    Game::Pvp::WinCountView::Create(standing.daily_victory_bonus, trsWinCountRoot, true);
    rankingView->Setup(standing.rank);
    anim->trigger("entry");
}

void View::showTabs(const Model& model) {
    tab->SetOn(int(model.tab));
    btnReload->node().setActive(model.tab == Tab::Pvp);
    tabRanking->node().setActive(model.tab == Tab::Ranking);
    if (model.tab == Tab::Ranking) tabRanking->SetOn(int(model.rankingType));
}

template <class Row, class Entry, class Dress>
void View::fillList(const char* rowTemplate, const Http::Array<Entry>& list, Dress dress) {
    // The dressing function holds its own copy of the entries, so the rows don't depend on the
    // reply staying in the model.
    const std::vector<Entry> entries(list.begin(), list.end());
    // Cleared first, or an empty list would leave the row of the one before it.
    firstRow = {};
    dressRows<Row>(*rscr, [this, entries, dress](Row& row, size_t index) {
        if (index == 0) firstRow = &row.node();
        dress(row, entries[index]);
    });
    rscr->Clear();
    goEmpty->setActive(entries.empty());
    if (!entries.empty()) rscr->Setup(int(entries.size()), rowTemplate, 0);
}

template <class Row, class Reply>
void View::listAdversaries(const char* rowTemplate, const std::shared_ptr<Reply>& reply) {
    goEmpty->setActive(!reply);
    if (!reply) return txtEmpty->setText(GetText("pvp_list_failed"));
    fillList<Row>(rowTemplate, reply->list, [this, bonus = reply->event_bonus](Row& row, const auto& entry) {
        // The view's action is looked up at the click, not now, so the control may set it after
        // the first rows are drawn.
        row.onClickBattle = [this](const Adversary& adversary) { onClickBattle(adversary); };
        row.Setup(entry, bonus);
    });
}

void View::listRanks(const Http::Array<Http::Pvp::SCRank>& list, bool areChampions) {
    const auto dress = [this, areChampions](ItemRankingView& row, const Http::Pvp::SCRank& entry) {
        row.onClickSummoner = [this, entry] { onClickSummoner(entry); };
        row.onClickDevil = [this, entry](const Game::DevilRef& devil) { onClickDevil(entry, devil); };
        row.Setup(entry, areChampions);
    };
    fillList<ItemRankingView>("Prefabs/Pvp/pvp_ranking", list, dress);
}

void View::showList(const Model& model) {
    animList->trigger("entry");
    // This text is set before the list, since listAdversaries replaces it when the reply is
    // missing.
    txtEmpty->setText(GetText(model.tab == Tab::Log ? "pvp_log_empty" : "pvp_list_empty"));
    switch (model.tab) {
        case Tab::Pvp:
            return listAdversaries<ItemPvpView>("Prefabs/Pvp/pvp_fight_item", model.Opponent);
        case Tab::Rival:
            return listAdversaries<ItemRivalView>("Prefabs/Pvp/pvp_rival", model.Rival);
        case Tab::Log:
            return listAdversaries<ItemLogView>("Prefabs/Pvp/pvp_log", model.Log);
        case Tab::Ranking:
            if (model.rankingType == RankingType::History) return listRanks(model.HistoryRanking->list, true);
            // The season's list may be missing, because load opens the lobby even when its request
            // has failed.
            if (model.SeasonRanking) listRanks(model.SeasonRanking->list, false);
    }
}

}  // namespace Ashgrove::Scenes::Pvp
