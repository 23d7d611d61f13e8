#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/features/party/Model.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Game::Party {

// The devil box as a picker for one slot of a party. The devil in the slot comes first, and a tap takes it out.
class SlotPicker : public DevilList::ListScreen {
protected:
    using ListScreen::ListScreen;

    // In open.
    void openPicker(std::shared_ptr<SCParty> party, int slot, std::optional<Tab> tab);
    // Goes back with the party, changed or not.
    virtual void finish(const std::shared_ptr<SCParty>& party) = 0;
    // Has the player tap this devil, which the server puts into the party when the tutorial ends.
    Routine teach(Tutorial::Lesson lesson, int part, int64_t devil);

    void dress(Icon& icon) override;
    void back() override { finish(party_); }

private:
    void tapped(const DevilRef& devil) override { act(choose(devil)); }
    Routine choose(DevilRef devil);

    std::shared_ptr<SCParty> party_;
    int slot_ = 0;
};

}  // namespace Ashgrove::Game::Party
