#pragma once

#include "game/battle/gameover/Argument.h"
#include "game/battle/hud/parts/GameOverView.h"
#include "game/battle/hud/parts/Speech.h"
#include "game/common/scene/Screen.h"

namespace Ashgrove::Scenes::Battle::GameOver {

// The shore between life and death.
class View : public engine::Component {
public:
    Ref<UI::Speech> speech;
    Ref<UI::GameOverView> gameOver;
    Ref<Node> resources;
    Ref<engine::Animator> animator;
    FIELDS(speech, gameOver, resources, animator)
    static constexpr engine::Awaited awaited[] = {{"animator", "entry", 0}, {"animator", "out", 0}};
};

// The party has fallen, and a voice offers to send it back into the battle for some CP.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    void open() override;
    Routine begin() override;
    void back() override {}  // the player has to answer

private:
    Task<bool> pays();
    Routine despair();
    Routine say(std::string line, bool isQuestion = false);

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Battle::GameOver
