#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle::UI {

// What there is of the HUD in each state of a battle. Within it, it depends on whom the player is asked about.
namespace Seen {
enum Part {
    Wave = 1,         // with the enemies' buffs
    Icons = 2,        // by which a side still acts
    Line = 4,         // the enemies' HP
    Analysis = 8,     // of the enemy aimed at
    Field = 16,       // gauges, and whatever else stands over the devils
    Cards = 32,       // of the party ...
    Raised = 64,      // ... which all stand up while nobody is asked
    Summoner = 128,   // the portrait
    Menu = 256,       // its key
    Situation = 512,  // the window; a button opens it while the computer plays
    System = 1024,    // the party's buffs, and how the battle is played ...
    Choice = 2048,    // ... which can be changed
    Told = 4096       // what happens to a unit, by the stage: the rules are ahead of it
};
constexpr int byHand = Summoner | Menu, onAuto = Line;  // are there for those who play so only

constexpr int in(Flow::State state) {
    constexpr int all = Wave | Icons | Line | Field | Cards | Raised | Menu | Situation | System | Choice;
    constexpr int command = (all & ~Raised) | Analysis;
    using enum Flow::State;
    switch (state) {
        default:
            return all;
        case PlayerStart:
        case PlayerSummonerHelpSkill:
            return all | Summoner;
        case PlayerCommand:
        case TargetSelectEnemy:
            return command | Summoner;
        case TargetSelectPlayer:
            return command;
        case PlayerBeforeAction:
        case EnemyBeforeAction:
        case PlayerAction:
        case EnemyAction:
        case AssistRecieveAction:
            return all | Told;
        case ReturnGroup:
            return (all & ~Cards) | Told;
        case AssistSend:
        case AssistSendAction:
        case ConnectNextWave:
        case LoadNext:
        case WaveStart:
            return all & ~(Icons | Line);
        case Talk:
            return System | Choice | Told;
        case CooperativeDamageAction:
            return Wave | Field | Menu | Situation | System;
        // The battle comes, goes, or is told as a story.
        case None:
        case LoadInit:
        case BattleStart:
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
