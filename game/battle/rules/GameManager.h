#pragma once

#include <functional>

#include "engine/base/Random.h"
#include "game/battle/rules/Action.h"
#include "game/battle/rules/ConditionalManager.h"
#include "game/battle/rules/EventManager.h"
#include "game/battle/rules/GameData.h"
#include "game/battle/rules/Master.h"
#include "game/battle/rules/MissionManager.h"
#include "game/battle/rules/Model.h"
#include "game/battle/rules/events.h"
#include "game/common/numbers/RandomWELL.h"
#include "game/http/const/records.h"

namespace Ashgrove::Scenes::Battle {

enum class GameSpeed { Normal, Fast, Triple };

// One battle, with all that belongs to it: the dice, the sides, the counters, the mission. Every part of the battle
// reaches the others through it, so that any number of battles can run at once, each in a thread of its own.
class GameManager {
public:
    explicit GameManager(const Argument& argument);
    GameManager(const GameManager&) = delete;

    Common::RandomWELL random;  // the dice of the rules, the same for players and server
    engine::Random chance{0};   // for the few picks that only this client makes
    Master master;
    const Http::Const::SCConst consts;
    EventManager events;
    GameData data{*this};
    MissionManager mission{*this};
    ConditionalManager conditional{*this};
    // What a lesson makes of a change of HP, while it plays.
    std::function<int64_t(int64_t change, const ModelDevil& target)> tutorial;
    Model model;

    // While it lives, a computer player tries out what it could do: none of that has happened.
    class Trial {
    public:
        explicit Trial(GameManager& battle) : battle_(battle) { battle_.isTrial_ = true; }
        Trial(const Trial&) = delete;
        ~Trial() { battle_.isTrial_ = false; }

    private:
        GameManager& battle_;
    };
    bool isTrial() const { return isTrial_; }

    // Whose turn it is. A turn of the player's counts one.
    void PlayerTurn();
    void EnemyTurn();
    bool IsPlayerTurn() const { return isPlayerTurn_; }
    int Turn() const { return turn_; }
    int phase() const { return phase_; }  // turns of both sides

    // Time stands still while the battle is paused. The engine hears of both by event.
    void SetPause(bool isPause);
    bool IsPause() const { return isPause_; }
    void SetGameSpeed(GameSpeed speed);
    GameSpeed Speed() const { return speed_; }

    void Info(const Text& line) { events.Trigger(EventBattleInfo{{&line, 1}}); }

private:
    void setTimeScale();

    bool isPlayerTurn_ = true, isTrial_ = false;
    int turn_ = 0, phase_ = 0;
    bool isPause_ = false;
    GameSpeed speed_ = GameSpeed::Normal;
};

}  // namespace Ashgrove::Scenes::Battle
