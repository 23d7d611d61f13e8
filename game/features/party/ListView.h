#pragma once

#include "game/features/devil/IconSView.h"
#include "game/features/party/widgets.h"

namespace Ashgrove::Game::Party {

// A party as a line of the list: its summoner, its devils' faces, and whether it is the leader's.
class ItemView : public engine::Component {
public:
    void Setup(const Party& party, bool isBarred);
    // Only where the leader can be changed does a line have the button for it.
    void SetLeader(bool isLeader, bool mayChange);
    void SetChosen(bool isChosen) { goChosen->setActive(isChosen); }

    Ref<engine::Button> btn, unleader;
    Ref<Node> leader;

private:
    Ref<SummonerView> summoner;
    std::array<Ref<Devil::IconSView>, slotCount> devils;
    Ref<Node> goLock, goLimit, goChosen;
    FIELDS(btn, unleader, leader, summoner, devils, goLock, goLimit, goChosen)
};

// All of the player's parties to scroll through, filling its place:
// <template path="Prefabs/Party/party_list" name="list"/>. A line's node is called "party_" and the party's number.
class ListView : public engine::Component {
public:
    engine::Action<int> onClickParty;   // with its place in the list
    engine::Action<int> onClickLeader;  // with its number; to be set before the list is shown

    void Show(const Model& model);
    // None beyond the last.
    Ref<ItemView> item(size_t place) const { return place < items_.size() ? items_[place] : Ref<ItemView>(); }

private:
    Ref<Node> trsContentRoot;
    FIELDS(trsContentRoot)

    std::vector<Ref<ItemView>> items_;
};

}  // namespace Ashgrove::Game::Party
