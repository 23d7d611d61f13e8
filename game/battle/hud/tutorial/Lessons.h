#pragma once

#include "game/battle/hud/Hud.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Scenes::Battle::UI {

// The tutorials of a battle: what their pages point at, and what the player's taps on that do. The flow says when.
class Lessons {
public:
    Lessons(Hud& hud, GameManager& battle) : hud_(hud), battle_(battle) {}

    // Whether it could be told is said.
    Task<bool> teach(Http::Tutorial::SCInGameTutorial tutorial, int page);
    // Of the lesson about assists, if the player has yet to learn it: the call for help, its reward, a friend's help.
    Routine teachAssist(int page);
    // Of the very first battle.
    Routine explain(int page);
    // A story that points at nothing.
    Routine tell(std::string path) const;

private:
    using Lesson = Game::Tutorial::Lesson;
    using Targets = Game::Tutorial::Targets;

    Routine begin(float seconds = 0.5f) const;
    // As those of game/features/tutorial/steps.h, with the stage out of focus behind the speaker.
    Task<Game::Tutorial::Ending> step(Lesson lesson, int page, Targets targets = {}) const;
    Task<Game::Tutorial::Ending> play(std::string path, Targets targets = {}) const;
    ModelDevil* otherTarget() const;  // an enemy who lives, at whom the player doesn't aim
    Targets targetsOf(int lesson, int page) const;
    Ref<Node> spotOn(const ModelDevil* enemy, size_t spot) const;
    Task<bool> teachPage(Lesson lesson, int page);
    Task<bool> teachLongPress(Lesson lesson);
    Task<bool> teachItem(Lesson lesson);
    Task<bool> teachDungeon(std::string path);

    Hud& hud_;
    GameManager& battle_;
};

}  // namespace Ashgrove::Scenes::Battle::UI
