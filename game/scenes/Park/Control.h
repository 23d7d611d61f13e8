#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/Park/Argument.h"
#include "game/scenes/Park/View.h"

namespace Ashgrove::Scenes::Park {

// An event with areas of its own, which closes when its time is up.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    void chooseLevel(int level);
    Routine explain(Game::Tutorial::Lesson lesson);
    Routine closeAtEnd();

    std::shared_ptr<Http::Park::ParkResponse> park_;
    int level_ = 1;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Park
