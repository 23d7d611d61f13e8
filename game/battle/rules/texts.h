#pragma once

#include "game/battle/rules/Action.h"

// The words and lines in which a battle tells what happens.
namespace Ashgrove::Scenes::Battle {

// As the player reads it, in the language of the moment.
std::string toString(const Text& text);
std::string toString(const Text::Word& word);

Text::Word sideName(bool isPlayer);
Text::Word statName(Stat stat);
// Of the lowest of these attributes; empty without one.
Text::Word attributeName(int attr);
Text::Word resistanceName(Resistance resistance);

// A side's raised or lowered values are as they were.
Text buffReset(Stat stat, bool isPlayer);
// The ailments of a unit, as its turn comes.
std::vector<Text> ailmentTexts(const ModelDevil& unit);

// What an action has changed, line by line. When it did nothing to anybody, the banner says so.
std::vector<Text> statusChanges(const Action& action);

// Short labels for lists of skills: of one attribute, a TARGET_TYPE_... and a SKILL_COST_TYPE_...
namespace BattleCommon::Text {

std::string Attr(int attr);
std::string Target(int target);
std::string Cost(int cost);

}  // namespace BattleCommon::Text

}  // namespace Ashgrove::Scenes::Battle
