/*
 * Lets the player pick the party for a slot and leaves with its old and new numbers. load takes
 * the model from the argument, open lists its parties and marks the one in the slot, and a tap
 * goes through choose to finish.
 */
#include "game/scenes/BattlePartySelect/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/widgets.h"

namespace Ashgrove::Scenes::BattlePartySelect {

Task<bool> Control::load() {
    given_ = argument();
    model = given_->model;
    return fetch(false);
}

void Control::open() {
    frame({.tab = Tab::None,
           .background = Common::Background::party,
           .title = "party_select_title",
           .banner = "party_select_msg",
           .back = true});
    list_ = create("Prefabs/BattleParty/battle_party_select_ui")->below<Game::Party::ListView>().front();
    list_->onClickParty = [this](int place) { choose(model->Parties().at(size_t(place))); };
    list_->Show(*model);
    for (size_t place = 0; const PartyRef& party : model->Parties())
        list_->item(place++)->SetChosen(party->idx == given_->partyIdx);
}

Routine Control::begin() {
    const auto second = list_->item(1);
    // The lesson needs a second row to point at; when its step succeeds, that party is picked
    // directly.
    if (second && co_await Game::Tutorial::step(given_->igt, 4, {second})) finish(model->Parties()[1]->idx);
}

void Control::choose(const PartyRef& party) {
    if (model->isBarred(*party)) return Common::UI::showFlyText(GetText("party_limit_select"));
    // A tap on the party that is already in the slot leaves the list open.
    if (party->idx != given_->partyIdx) finish(party->idx);
}

void Control::finish(int partyIdx) { leave(Result{{model}, given_->selectIdx, given_->partyIdx, partyIdx}); }

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattlePartySelect
