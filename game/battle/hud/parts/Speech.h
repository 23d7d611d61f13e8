#pragma once

#include "game/battle/hud/parts/Panel.h"
#include "game/features/drama/DramaTextBox.h"

namespace Ashgrove::Scenes::Battle::UI {

// An answer that the player can give.
class BattleTalkButton : public Panel {
public:
    Ref<engine::Button> button;
    Ref<engine::Text> text;
    FIELDS_BEFORE(Panel, button, text)
};

// Somebody speaks to the player, who reads on with a tap and chooses between up to four answers.
class Speech : public engine::Component {
public:
    // While it says yes, pages turn and the first answer is given without a tap.
    std::function<bool()> isAuto = [] { return false; };

    // A tap completes the page, and the next one ends it. A question needs no second one.
    Routine say(std::string page, std::string speaker = {}, bool isQuestion = false);
    // An empty answer isn't offered. The one that is given stays for a moment, alone.
    Task<size_t> ask(std::vector<std::string> choices);
    void withdrawAnswers();
    void hide();

    float answerStays = 0.4f;  // seconds

protected:
    void created() override;

private:
    Routine withdrawLater();

    std::vector<Ref<BattleTalkButton>> answers;  // from the lowest up
    Ref<engine::Button> btnWall;
    Ref<Node> boxRoot;
    Ref<engine::Animator> boxAnimator;
    FIELDS(answers, btnWall, boxRoot, boxAnimator, answerStays)

    Ref<Game::Drama::DramaTextBox> box_;
    bool isTapped_ = false;
    std::optional<size_t> chosen_;  // from the lowest up
    engine::RunningRoutine withdrawing_;
};

}  // namespace Ashgrove::Scenes::Battle::UI
