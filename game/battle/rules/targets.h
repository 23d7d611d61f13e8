#pragma once

#include "game/battle/rules/Action.h"

// Whom an action hits. What a side picks by the battle's dice moves them on, also when it is only tried out.
namespace Ashgrove::Scenes::Battle {

// One unit of a side; none when there is no such unit.
ModelDevil* selectOne(const ModelGroup& side);  // with the most HP
ModelDevil* selectOneRandom(const ModelGroup& side);
ModelDevil* selectOneLowestHP(const ModelGroup& side);
// Weak to one of these attributes if possible.
ModelDevil* selectOneWeakPoint(const ModelGroup& side, int attribute);
// Who needs this healing skill.
ModelDevil* selectOneRestore(const ModelGroup& side, const Skill& skill);

// Everybody who lives, or who is dead.
void selectAll(Action& action, const ModelGroup& side, bool dead = false);
// So many hits on the living, again and again on one if the dice say so; of the dead each comes back once.
void selectRandom(Action& action, const ModelGroup& side, int count, bool dead = false);

// The command as the player gave it, aimed at the unit in this place; below 0 when nobody pointed at one.
void selectTarget(Action& action, int targetIndex, const ModelGroup& part, const ModelGroup& opposite,
                  bool isByPoints = false);
// A charmed unit does to its own side what it would do to the other.
void selectTargetCharmed(Action& action, const ModelGroup& part, const ModelGroup& opposite);
// A skill that nobody aims, used by this unit or by none.
void selectSkillTarget(Action& action, const Skill& skill, ModelDevil* unit, const ModelGroup& own,
                       const ModelGroup& opposite);

}  // namespace Ashgrove::Scenes::Battle
