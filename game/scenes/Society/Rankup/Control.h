#pragma once

#include "game/features/tutorial/steps.h"
#include "game/scenes/Society/Rankup/Argument.h"
#include "game/scenes/Society/Rankup/View.h"
#include "game/scenes/Society/Room.h"

namespace Ashgrove::Scenes::Society::Rankup {

// Where the player rises in the society, one rank at a time, once they have the fame.
class Control : public Common::Scene::With<Argument, Room> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override { leave(Result{}); }

private:
    Routine rise();
    Routine explain(Game::Tutorial::Lesson lesson);

    std::shared_ptr<Ladder> ladder_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Society::Rankup
