#pragma once

#include "game/battle/flow/Actions.h"
#include "game/battle/flow/Assists.h"
#include "game/battle/flow/Command.h"
#include "game/battle/flow/CoopTurn.h"
#include "game/battle/flow/EnemyTurn.h"
#include "game/battle/flow/Negotiation.h"
#include "game/battle/flow/Outcome.h"
#include "game/battle/flow/PartyChange.h"
#include "game/battle/flow/PlayerTurn.h"
#include "game/battle/flow/QueuedSkills.h"
#include "game/battle/flow/Stories.h"
#include "game/battle/flow/Tutorials.h"
#include "game/battle/flow/Waves.h"

namespace Ashgrove::Scenes::Battle {

// Plays one battle from its first wave to its outcome.
//
//     LoadInit - BattleStart - WaveStart <- (a story) <- LoadNext <- ConnectNextWave <-+
//                                  |                                                   |
//         +------------------------+                                                   |
//         v                                                                            |
//     PlayerStart - PlayerSelect - PlayerCommand - PlayerAction --+                    |
//         ^            |   ^                           |          |                    |
//         |            |   +---------------------------+          +-> WaveEnd ---------+
//         |            v  out of icons                            |      |
//         |        EnemyStart                                     |      v
//         |            |                                          |   Result - EnemyBossDead - Term
//         |            v                                          |      |                       ^
//         +------- EnemySelect - EnemyCommand - EnemyAction ------+      +- ResultLose - (Continue)
//      out of icons    ^                             |
//                      +-----------------------------+
//
// Each chapter holds the states of its part of the road, and each state up to three procedures: <State>_Init,
// <State>_Proc at every step, and <State>_Term. Skills that fire by themselves are played between the actions.
class Control : public Waves,
                public PlayerTurn,
                public QueuedSkills,
                public Command,
                public Actions,
                public EnemyTurn,
                public PartyChange,
                public Outcome,
                public Assists,
                public CoopTurn,
                public Negotiation,
                public Stories,
                public Tutorials {
public:
    Control(GameManager& battle, Show& show, Connect& connect, Commander& commander);

    void start() { SetMode(State::LoadInit); }
    // Past all enemies to the end, for whoever tries the game out.
    void skip() { SetMode(State::Skip); }
    // One frame.
    void step();

    State state() const { return State(mode_.get()); }
    std::string_view nameOf(State state) const { return mode_.getName(int(state)); }
    void onState(std::function<void(State)> entered);

private:
    friend Flow;  // finds the procedures
};

}  // namespace Ashgrove::Scenes::Battle
