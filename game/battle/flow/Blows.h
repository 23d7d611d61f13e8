#pragma once

#include <optional>

#include "engine/base/Routine.h"
#include "game/battle/rules/Action.h"

namespace Ashgrove::Scenes::Battle {

// One thing that an action does to one unit, as players see it.
struct Blow {
    enum Kind {
        Hit,
        Drain,       // who acted gets what it drained
        Repel,       // a hit comes back to who acted
        Counter,     // a target hits back
        Ailment,     // who acted suffers from poison or a bind
        SelfDamage,  // who acted pays for its skill with HP
    } kind;
    Action::Effect& effect;  // on the unit that it happened to
    int target = 0;          // which target of the action it was, or came from
    bool isRevived = false;
};

// What a resolved action does, blow by blow. Each becomes true as it is handed out, so whoever shows the battle only
// plays them, at its own pace; a battle that nobody watches takes them all at once.
class Blows {
public:
    explicit Blows(Action& action) : action_(action), battle_(action.battle()), running_(run()) {}
    Blows(const Blows&) = delete;

    // What comes next, of which nothing is true yet. None after the last one.
    std::optional<Blow::Kind> coming();
    std::optional<Blow> next();

private:
    engine::Routine run();
    engine::Routine hits();
    engine::Routine repels();
    engine::Routine counters();
    engine::Routine ailments();
    std::suspend_always comes(Blow::Kind kind);
    std::suspend_always hand(const Blow& blow);
    // The player finds out how a unit takes what it was hit with.
    void learn(ModelDevil& unit, bool isCounter = false);
    int learnedFrom(const ModelDevil& unit) const;

    Action& action_;
    GameManager& battle_;
    std::optional<Blow::Kind> coming_;
    std::optional<Blow> current_;
    engine::Routine running_;
};

}  // namespace Ashgrove::Scenes::Battle
