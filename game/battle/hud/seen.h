#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle::UI {

// The parts of the HUD that come and go with the state of a battle. Within them it depends on whose turn it is, and on
// what the player does.
namespace Seen {
enum Part {
    Wave = 1,    // with the enemies' buffs
    Icons = 2,   // by which a side still acts
    Line = 4,    // the enemies' HP, while the computer plays
    Field = 8,   // gauges, and whatever else stands over the devils
    Cards = 16,  // of the party
    System = 32  // the menu, and how the battle is played
};

constexpr int in(Flow::State state) {
    constexpr int all = Wave | Icons | Line | Field | Cards | System;
    using enum Flow::State;
    switch (state) {
        default:
            return all;
        case ReturnGroup:
            return all & ~Cards;
        case ConnectNextWave:
        case LoadNext:
        case WaveStart:
            return all & ~(Icons | Line);
        case Talk:
            return System;
        case CooperativeDamageAction:
            return Field;
        // The battle comes, goes, or is told as a story, and a friend calls from another one.
        case None:
        case LoadInit:
        case BattleStart:
        case AssistSend:
        case AssistSendAction:
        case EnemyBossDead:
        case Result:
        case ResultLose:
        case FadeOutLose:
        case Continue:
        case DramaConnect:
        case DramaLoad:
        case DramaProc:
        case DramaTerm:
        case PreTerm:
        case Term:
        case Skip:
            return 0;
    }
}
}  // namespace Seen

}  // namespace Ashgrove::Scenes::Battle::UI
