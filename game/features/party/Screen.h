#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/party/widgets.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Game::Party {

// A screen that shows the player's parties. Its gestures open the details of devils, summoners and skills already; what
// a tap on a slot or on a change button does is the screen's to add.
class Screen : public Frame::Screen {
protected:
    using DevilRef = Game::DevilRef;
    using PartyRef = Game::Party::PartyRef;
    using Lesson = Tutorial::Lesson;
    using Ending = Tutorial::Ending;

    Screen();

    // For load: asks for the parties and fills the box, unless a picker has handed them back.
    Task<bool> fetch(bool edit, int quest = 0);
    // Takes the model that a picker hands back. Whoever overrides this calls it too.
    void receive(const Handover& result) override;
    // Goes on with a model of earlier, and with the box as it is now.
    void adopt(ModelRef kept);

    // Before a battle, while that isn't locked; else the player is told.
    static bool mayEditBriefing();
    void showDevil(const Devils& devils, const DevilRef& devil);

    ModelRef model;
    Lesson dueLesson;  // that came with the parties
    Gestures gestures;
};

}  // namespace Ashgrove::Game::Party
