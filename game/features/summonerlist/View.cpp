/*
 * Fills the summoner list with cards and passes their taps on. ChangeSort rebuilds the cards in
 * the given order; each card draws itself from its record and reports taps with that record, which
 * the view hands to its own actions.
 */
#include "game/features/summonerlist/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/summoner/progress.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::SummonerList {

Ref<ItemSummonerView> ItemSummonerView::Create(const SummonerRef& summoner, const Ref<Node>& root) {
    const auto card = ZORNFW::uGUI::Manager::Create<ItemSummonerView>(
        "Prefabs/SummonerList/summoner_item", {.root = root, .name = "summoner_" + std::to_string(summoner->id)});
    card->Setup(summoner);
    return card;
}

void ItemSummonerView::Setup(const SummonerRef& summoner) {
    summoner_ = summoner;
    // For a summoner the tables don't know, picture and name stay as in the prefab.
    if (const auto& person = Common::Context::FindSummoner(summoner->id)) {
        Common::UI::ImageLoader::Request(summonerImg,
                                         GetImageFilePath(Common::Static::Icon::SummonerBustup, person->img));
        summonerName->setText(person->HN());
    }
    levelNum->setText(std::to_string(summoner->level));
    // With now_lv_exp 100, next_lv_exp 50 and exp 120, 30 points are missing and the gauge stands
    // at 1 - 30/50 = 0.4.
    expNextNum->setText(std::to_string(Summoner::expToNextLevel(*summoner)));
    expGauge->setFillAmount(Summoner::levelProgress(*summoner));
    iconAwaken->setActive(summoner->is_awaken);
    skillPoint->setText(std::to_string(summoner->skl_p));
    // onClick is read at the tap, not here, so ChangeSort can set it after the card is made.
    evt->onClick.add([this] { onClick(summoner_); });
    evt->onLongPress.add([this] { onLongPress(summoner_); });
}

void View::ChangeSort(const Summoners& summoners, SortFilter::Choices& choices) {
    sortFilterButton->Show(choices);
    sortFilterButton->onClickFilter = [this] { onSort(); };
    // The old cards go with any marks on them, so marks have to be set anew after each call.
    Utility::ObjectUtil::destroyChildrenNow(*trsSummonerListRoot);
    for (size_t place = 0; place < summoners.size(); ++place) {
        if (!summoners[place]) continue;
        const auto card = ItemSummonerView::Create(summoners[place], trsSummonerListRoot);
        card->SetSummonerBadge(summoners[place]->CanLearnSkill());
        card->onClick = [this](const SummonerRef& summoner) { onClickSummoner(summoner); };
        card->onLongPress = [this](const SummonerRef& summoner) { onLongPress(summoner); };
    }
}

// Matches by uniq, whereas the node's name holds the id.
Ref<ItemSummonerView> View::card(int64_t uniq) const {
    for (const auto& card : trsSummonerListRoot->below<ItemSummonerView>())
        if (card->summoner()->uniq == uniq) return card;
    return {};
}

}  // namespace Ashgrove::Game::SummonerList
