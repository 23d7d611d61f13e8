/*
 * Lets the player pick a devil for one slot of a party before a battle. open hands the party and
 * slot to the inherited picker; finish puts the changed party into the argument's model and leaves
 * with that same model.
 */
#include "game/scenes/BattleDevilSelect/Control.h"

#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::BattleDevilSelect {

void Control::open() {
    given_ = argument();
    openPicker(given_->model->GetSCParty(given_->selectedParty), given_->pos, Tab::None);
}

Routine Control::begin() {
    return Game::Tutorial::isDue(given_->igt) ? teach(given_->igt, 2, given_->model->tutorialPartyDevil) : Routine();
}

void Control::dress(Icon& icon) {
    icon.SetParties(given_->party1.get(), given_->party2.get());
    SlotPicker::dress(icon);
}

void Control::finish(const std::shared_ptr<Http::Party::SCParty>& party) {
    given_->model->Update(party);
    leave(Result{{given_->model}});
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattleDevilSelect
