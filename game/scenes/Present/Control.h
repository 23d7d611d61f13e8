#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/Present/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Present {

// The present box: what the game has set aside for the player, and what other players have brought about.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    Routine changeTab(int tab);
    Routine takeOne(SCPresent present);
    Routine take(Presents presents);
    void showDetail(const SCPresent& present);

    std::array<Http::Array<SCPresent>, 2> lists_;  // by PRESENT_BOX_TAB_...
    int tab_ = 0;
    bool hasAskedForSocial_ = false;
    Game::Tutorial::Lesson igt_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Present
