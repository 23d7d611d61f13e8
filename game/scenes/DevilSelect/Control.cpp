/*
 * Opens the slot picker with the party and slot of the argument, and leaves with the party that
 * finish receives. open stores the argument in given_, which begin and dress read, so it has to
 * run before them.
 */
#include "game/scenes/DevilSelect/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::DevilSelect {

void Control::open() {
    given_ = argument();
    // A hidden menu is passed as no tab at all, not as Tab::None.
    openPicker(given_->party, given_->idx, given_->isVisibleMenu ? std::optional(Tab::None) : std::nullopt);
    listView()->EnableCardCapacityUp(true);
}

Routine Control::begin() {
    if (!Game::Tutorial::isDue(given_->igt, Server::Define::Tutorial::INGAME_PARTY_EDIT)) return {};
    return teach(given_->igt, 3, given_->tutorialPartyDevil);
}

void Control::dress(Icon& icon) {
    icon.SetParties(given_->party.get());
    SlotPicker::dress(icon);
}

void Control::finish(const std::shared_ptr<Http::Party::SCParty>& party) { leave(Result{party}); }

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::DevilSelect
