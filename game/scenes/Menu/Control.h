#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Menu {

// All that isn't play: the profile, options, help, legal pages and the way to the title.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
private:
    enum class NextScene {
        Profile,
        Option,
        Help,
        Transfer,
        Notice,
        Invite,
        Credit,
        Copyright,
        Rule,
        Opening,
        Support,
        Title
    };

    void open() override;

    void choose(NextScene entry);
    Routine invite();
    Routine watchOpening();
};

}  // namespace Ashgrove::Scenes::Menu
