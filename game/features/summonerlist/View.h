#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/parts.h"
#include "game/features/sortfilter/Button.h"
#include "game/features/summonerlist/order.h"

namespace Ashgrove::Game::SummonerList {

// A summoner's card, 296 by 250 in the middle of its root: picture, name, level and skill points.
class ItemSummonerView : public engine::Component {
public:
    static Ref<ItemSummonerView> Create(const SummonerRef& summoner, const Ref<Node>& root);

    engine::Action<const SummonerRef&> onClick, onLongPress;
    const SummonerRef& summoner() const { return summoner_; }
    void SetVisibleSelected(bool visible) { goSelectedRoot->setActive(visible); }
    void SetSummonerBadge(bool isBadge) { goSummonerBadge->setActive(isBadge); }  // a skill can be learned

private:
    void Setup(const SummonerRef& summoner);

    Ref<engine::RawImage> summonerImg;
    Ref<engine::Text> summonerName, levelNum, expNextNum, skillPoint;
    Ref<engine::Image> expGauge;
    Ref<Node> iconAwaken, goSelectedRoot, goSummonerBadge;
    Ref<Common::UI::LongPressEvent> evt;
    FIELDS(summonerImg, summonerName, levelNum, expNextNum, skillPoint, expGauge, iconAwaken, goSelectedRoot,
           goSummonerBadge, evt)

    SummonerRef summoner_;
};

// The player's summoners, two cards to a row, under their sort button: "Prefabs/SummonerList/summoner_list_ui".
class View : public engine::Component {
public:
    engine::Action<const SummonerRef&> onClickSummoner, onLongPress;
    engine::Action<> onSort;

    // In the order in which they are given.
    void ChangeSort(const Summoners& summoners, SortFilter::Choices& choices);
    // To mark it, or for a tutorial to point at; none when that summoner isn't listed.
    Ref<ItemSummonerView> card(int64_t uniq) const;
    void SetVisibleSortFilterButton(bool visible) { sortFilterButton->node().setActive(visible); }

private:
    Ref<Node> trsSummonerListRoot;
    Ref<SortFilter::Button> sortFilterButton;
    FIELDS(trsSummonerListRoot, sortFilterButton)
};

}  // namespace Ashgrove::Game::SummonerList
