#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Blend/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Blend {

// Where the player turns the items that awaken devils into larger or smaller ones.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    Routine blend(SCBlendBase recipe);

    std::shared_ptr<Stock> stock_;
    int selected_ = 0;  // the item whose recipes are shown
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Blend
