/*
 * Declares the lobby's view, which shows what the control has put in the model and reports clicks
 * back through three actions. The control calls SetupSelf when it opens, and showTabs and showList
 * for each page it shows. The templates can be defined in View.cpp because they are private and
 * used only there.
 */
#pragma once

#include "game/common/ui/Tab.h"
#include "game/common/ui/rows.h"
#include "game/scenes/Pvp/Model.h"
#include "game/scenes/Pvp/rows.h"

namespace Ashgrove::Scenes::Pvp {

// The lobby: how the player stands, and below it one of the arena's lists.
class View : public engine::Component {
public:
    engine::Action<const Adversary&> onClickBattle;
    engine::Action<const Http::Pvp::SCRank&> onClickSummoner;
    engine::Action<const Http::Pvp::SCRank&, const Game::DevilRef&> onClickDevil;

    void SetupSelf(const Http::Pvp::PvpResponse& standing);
    // Called without showList, this puts the tabs back after a list has failed to come.
    void showTabs(const Model& model);
    void showList(const Model& model);

    Ref<Common::UI::Tab> tab, tabRanking;
    Ref<engine::Button> btnRewardList, btnDefenseDeck, btnShop, btnReload;
    Ref<Node> trsWinCountRoot;
    Ref<Node> firstRow;  // none while the list is empty

protected:
    void created() override;

private:
    template <class Row, class Entry, class Dress>
    void fillList(const char* rowTemplate, const Http::Array<Entry>& list, Dress dress);
    // A null reply means the request failed, which gets another text than an empty list.
    template <class Row, class Reply>
    void listAdversaries(const char* rowTemplate, const std::shared_ptr<Reply>& reply);
    void listRanks(const Http::Array<Http::Pvp::SCRank>& list, bool areChampions);

    Ref<engine::Text> userName, txtEmpty;
    Ref<engine::RawImage> summonerImg;
    Ref<Node> trsTierRoot, goEmpty;
    Ref<Game::Pvp::RankingView> rankingView;
    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    Ref<engine::Animator> anim, animList;
    // firstRow isn't among these fields, since fillList sets it while the rows are dressed.
    FIELDS(tab, tabRanking, btnRewardList, btnDefenseDeck, btnShop, btnReload, trsWinCountRoot, userName, txtEmpty,
           summonerImg, trsTierRoot, goEmpty, rankingView, rscr, anim, animList)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"animList", "entry"}};
};

}  // namespace Ashgrove::Scenes::Pvp
