#pragma once

#include "game/features/party/SlotPicker.h"
#include "game/scenes/BattleDevilSelect/Argument.h"

namespace Ashgrove::Scenes::BattleDevilSelect {

// The player picks a devil for one of the parties that are about to fight.
class Control : public Common::Scene::With<Argument, Game::Party::SlotPicker> {
public:
    Control() : With("BattleDevilSelect") {}

private:
    void open() override;
    Routine begin() override;
    void dress(Icon& icon) override;
    void finish(const std::shared_ptr<Http::Party::SCParty>& party) override;

    std::shared_ptr<Argument> given_;
};

}  // namespace Ashgrove::Scenes::BattleDevilSelect
