#pragma once

#include "engine/world/World.h"
#include "game/features/devil/DetailScreen.h"
#include "game/features/devillist/DevilBox.h"
#include "game/scenes/Fusion/Devil/Argument.h"

namespace Ashgrove::Scenes::Fusion::Devil {

// A devil's details over a screen on which the player is choosing devils, and which waits underneath.
class Control : public Common::Scene::With<Argument, Game::Devil::DetailScreen> {
public:
    Control() { staysBelow = true; }

private:
    void open() override {
        stage_ = engine::World::current().findByTag("scene");
        if (stage_) stage_->setActive(false);
        openDetails(argument()->devils, argument()->selected, {});
        frame({.title = "devil_title", .banner = "devil_msg", .back = true});
    }
    void resume() override {
        Game::devilBox() = box_;
        DetailScreen::resume();
    }
    void back() override { leave(Result{argument()->devils}); }
    void end() override {
        if (stage_) stage_->setActive(true);
        DetailScreen::end();
    }

    Ref<Node> stage_;                              // of the screen below, which nobody sees meanwhile
    const Game::DevilBox box_ = Game::devilBox();  // with what a lesson has lent; the stones' screen leaves that out
};

}  // namespace Ashgrove::Scenes::Fusion::Devil
