#pragma once

#include "game/battle/rules/Status.h"

namespace Ashgrove::Scenes::Battle {

// What the skills of a side's summoner do, at the moments when the rules ask for it. The skills that act are shown
// then.
namespace SkillSummoner {

// The param1 of all skills of a type (SUMMONER_SKILL_TYPE_...), added to start: mostly percent points.
float sum(ModelSummoner& summoner, int type, float start = 0);
// Whether a skill of the type acts, by a chance of param1 percent.
bool roll(ModelSummoner& summoner, int type);

// Percent points of damage for a unit of the summoner's side: by who it is and how the battle goes, and by the
// attribute of its skill; no skill is a plain attack.
float DamageUp(ModelSummoner& summoner, const ModelDevil& unit);
float DamageUp(ModelSummoner& summoner, const ModelDevil& unit, const Skill* skill);
// Of these for its kills, up to a number of them. Shown when a unit has just died.
float DamageUp_Kill(ModelSummoner& summoner, int deadCount, bool isDisplay);
// Percent of the damage that a unit of the summoner's side is spared.
float DamageCut(ModelSummoner& summoner, const ModelDevil& target, int result);
float CriticalRateUp(ModelSummoner& summoner, const ModelDevil& unit);
float HealBoost(ModelSummoner& summoner, const ModelDevil& unit);
// Percent by which an ailment of an opposing unit ends less often; 0 when nothing changes.
float BadStatusTurnExt(ModelSummoner& summoner, Status ailment);

// The icons that an action costs whatever it did, or -1.
int PressturnCut(ModelSummoner& summoner, const Action& action);
bool UseItemPressturnHalf(ModelSummoner& summoner);
// The HP with which the side's last unit comes back, once for each such skill; 0 when it stays dead.
int AutoResurrection(ModelSummoner& summoner);

}  // namespace SkillSummoner
}  // namespace Ashgrove::Scenes::Battle
