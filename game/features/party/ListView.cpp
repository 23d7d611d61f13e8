/*
 * Keeps one line for each place in the list of parties. The first Show creates the lines and wires
 * their taps; a later one adds only lines for new places and refreshes the leader marks of all.
 */
#include "game/features/party/ListView.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Game::Party {

void ItemView::Setup(const Party& party, bool isBarred) {
    summoner->Setup(party.summoner);
    for (int slot = 0; const auto& icon : devils) {
        icon->Setup(party.at(slot++));
        // Lets a tap on a devil's face go through to the line's own button.
        icon->SetRaycastTarget(false);
    }
    goLock->setActive(party.isGd);
    goLimit->setActive(isBarred);
}

void ItemView::SetLeader(bool isLeader, bool mayChange) {
    leader->setActive(isLeader);
    unleader->node().setActive(!isLeader && mayChange);
}

void ListView::Show(const Model& model) {
    for (size_t place = 0; const PartyRef& party : model.Parties()) {
        if (place == items_.size()) {
            const auto line = items_.emplace_back(ZORNFW::uGUI::Manager::Create<ItemView>(
                "Prefabs/Party/party_item", {.root = trsContentRoot, .name = "party_" + std::to_string(party->idx)}));
            line->btn->onClick.add([this, place] { onClickParty(int(place)); });
            line->unleader->onClick.add([this, number = party->idx] { onClickLeader(number); });
            line->Setup(*party, model.isBarred(*party));
        }
        // Whether onClickLeader has a handler decides if the other lines offer the change, which
        // is why it must be set before Show.
        items_[place++]->SetLeader(party->isLeader, bool(onClickLeader));
    }
}

}  // namespace Ashgrove::Game::Party
