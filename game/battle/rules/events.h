#pragma once

#include <span>

#include "game/battle/rules/ModelSummoner.h"
#include "game/battle/rules/Text.h"

// What the rules tell the rest of a battle through its EventManager.
namespace Ashgrove::Scenes::Battle {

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

// Summoner skills to show: these, or those of a side that wait for this moment.
struct EventSummonerMessage {
    std::span<const SummonerSkill* const> skills;
    ModelGroup* group = nullptr;
    ModelSummoner::MessageTiming timing = ModelSummoner::None;
};

// The panel with a unit's resistances: to hide, or to open for an enemy.
struct EventAnalyzeShow {
    bool isShow;
    ModelDevil* model;
};
struct EventAnalyzeTarget {
    int targetIndex;
};

}  // namespace Ashgrove::Scenes::Battle
