#pragma once

#include "game/features/devillist/Grid.h"
#include "game/features/frame/Screen.h"
#include "game/scenes/Fusion/ChangeDevil/Argument.h"

namespace Ashgrove::Scenes::Fusion::ChangeDevil {

// The player takes another devil of the same kind for an ingredient.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    void resume() override { grid_->Redress(); }

private:
    void dress(Game::DevilList::Icon& icon) const;

    Ref<Game::DevilList::Grid> grid_;
};

}  // namespace Ashgrove::Scenes::Fusion::ChangeDevil
