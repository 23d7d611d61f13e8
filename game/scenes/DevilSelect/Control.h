#pragma once

#include "game/features/party/SlotPicker.h"
#include "game/scenes/DevilSelect/Argument.h"

namespace Ashgrove::Scenes::DevilSelect {

// The player picks the devil for one slot of a party.
class Control : public Common::Scene::With<Argument, Game::Party::SlotPicker> {
public:
    Control() : With("DevilSelect") {}

private:
    void open() override;
    Routine begin() override;
    void dress(Icon& icon) override;
    void finish(const std::shared_ptr<Http::Party::SCParty>& party) override;

    std::shared_ptr<Argument> given_;
};

}  // namespace Ashgrove::Scenes::DevilSelect
