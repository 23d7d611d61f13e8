#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/Opening/Argument.h"

namespace Ashgrove::Scenes::Opening {

class View;

// The movie with which the story begins.
class Control : public Common::Scene::With<Argument> {
    Task<bool> load() override;
    void open() override;
    void back() override { act(Skip()); }
    void hide() override;

    // Asks whether the player wants to leave the movie.
    Routine Skip();
    Routine tellError();
    void TransferScene();

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Opening
