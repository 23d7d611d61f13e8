/*
 * Routes each decision to one of two choosers: the point simulation, or SelectCommand with the
 * unit's own and opposing groups.
 */
#include "game/battle/ai/ComputerPlayer.h"

#include "game/battle/ai/PointSimulation.h"
#include "game/battle/ai/PriorityAI.h"
#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

void ComputerPlayer::chooseForEnemy(Action& action) {
    const ModelDevil& unit = *action.Unit();
    const int type = unit.Data().ai_type;
    if (type == Server::Define::Game::AI_TYPE_AI_AUTO) return PointSimulation::simulate(action);
    const bool isCareful = type == Server::Define::Game::AI_TYPE_AI_MEDIUM;
    SelectCommand(action, unit.Group(), action.battle().model.GetOppGroup(unit), isCareful);
}

void ComputerPlayer::chooseForPlayer(Action& action) { PointSimulation::simulate(action); }

// The two groups are handed over the other way round than in chooseForEnemy, so the unit takes its
// opponents for its own side.
void ComputerPlayer::chooseForCharmed(Action& action) {
    const ModelDevil& unit = *action.Unit();
    SelectCommand(action, action.battle().model.GetOppGroup(unit), unit.Group(), false);
}

}  // namespace Ashgrove::Scenes::Battle
