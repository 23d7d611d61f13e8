#pragma once

#include <span>

#include "game/battle/rules/ModelSummoner.h"
#include "game/battle/rules/Text.h"

// What the parts of a battle tell and ask each other through its EventManager.
namespace Ashgrove::Scenes::Battle {

enum class CommandType;

// For the first time since it came into the battle.
struct EventDevilDead {
    ModelDevil& devil;
};

struct EventPause {
    bool isPause;
};
// The battle's clock runs by another speed, or stands still at 0.
struct EventTimeScale {
    float scale;
};

// Lines for the battle log.
struct EventBattleInfo {
    std::span<const Text> texts;
};
// A line for the banner.
struct EventPlayAction {
    Text message;
};

// Summoner skills have acted.
struct EventSummonerMessage {
    std::span<const SummonerSkill* const> skills;
};

// The panel with a unit's resistances: to hide, or to open for an enemy.
struct EventAnalyzeShow {
    bool isShow;
    ModelDevil* model;
};
// What is found out next is worth showing for this enemy.
struct EventAnalyzeTarget {
    int targetIndex;
};
// The party's HP or MP have changed without an action.
struct EventPlayerStatusRefresh {
    bool isAnimation = true;
};

// The player wants to know more about a skill of a unit, or about the summoner of a side.
struct EventShowSkillSimple {
    const ModelDevil& devil;
    int skill;  // id
};
struct EventShowSummonerSimple {
    const ModelGroup& group;
};

// What the present action is, for whoever asks.
struct EventGetBattleInfo {
    bool isBonusTurn = false, isChainSkill = false;
    CommandType commandType{};
};

}  // namespace Ashgrove::Scenes::Battle
