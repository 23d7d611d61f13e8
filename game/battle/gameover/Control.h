#pragma once

#include "game/battle/hud/parts/Speech.h"
#include "game/common/scene/Screen.h"

namespace Ashgrove::Scenes::Battle::GameOver {

// The shore between life and death, and the advice that those get who don't go back.
class View : public engine::Component {
public:
    Ref<UI::Speech> speech;
    Ref<UI::Panel> gameOver;
    Ref<engine::Text> txtAdvice;
    Ref<Node> advice, resources;
    Ref<engine::Button> btnLeave;
    Ref<engine::Animator> animator;
    FIELDS(speech, gameOver, txtAdvice, advice, resources, btnLeave, animator)
    static constexpr engine::Awaited awaited[] = {{"animator", "entry", 0}, {"animator", "out", 0}};
};

// The party has fallen, and a voice offers to send it back into the battle for some CP.
class Control : public Common::Scene::PopUp {
protected:
    void open() override;
    Routine begin() override;
    void back() override {}  // the player has to answer

private:
    Routine decide();
    Task<bool> pays();
    Routine despair();
    Routine say(std::string line, bool isQuestion = false);

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Battle::GameOver
