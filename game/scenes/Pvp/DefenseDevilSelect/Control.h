#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/scenes/Pvp/DefenseDevilSelect/Argument.h"

namespace Ashgrove::Scenes::Pvp::DefenseDevilSelect {

// The player picks the devil for one slot of their defence. It has no menu bar, which would lead away from the edits.
class Control : public Common::Scene::With<Argument, Game::DevilList::ListScreen> {
public:
    Control() : With("DevilSelect") {}

private:
    void open() override;
    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override { leave(Result{given_->idx, devil->uniq}); }

    std::shared_ptr<Argument> given_;
};

}  // namespace Ashgrove::Scenes::Pvp::DefenseDevilSelect
