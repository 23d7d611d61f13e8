#pragma once

#include "game/features/party/EditView.h"
#include "game/features/party/Screen.h"
#include "game/scenes/Edit/Argument.h"

namespace Ashgrove::Scenes::Edit {

// One party at a time, whose slots the player fills.
class Control : public Common::Scene::With<Argument, Game::Party::Screen> {
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

    void pickDevil(int partyIdx, int slot, Lesson lesson = {});
    Routine teach(Lesson lesson);

    std::shared_ptr<Argument> given_;
    std::shared_ptr<Http::Party::SCParty> picked_;  // as the picker has left it
    Ref<Game::Party::EditView> view_;
};

}  // namespace Ashgrove::Scenes::Edit
