/*
 * Settles who moves first in a wave, and holds the rules by which some kinds of battle differ from
 * a quest's. BattleMode::create picks one mode for the battle; its hooks do nothing in the base
 * class and are overridden where a kind needs them. The modes work on the battle's shared model
 * and data through a reference, so the GameManager has to outlive them.
 */
#include "game/battle/flow/BattleMode.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/SkillSummoner.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

namespace {

// Against another player's party, without items and with little MP.
class PVP : public BattleMode {
public:
    explicit PVP(GameManager& battle) : battle_(battle) {}

    void battleStarts() override {
        // The first move must be settled in data.Wave before this hook runs, because the starting
        // MP of both sides hangs on it.
        const bool playerFirst = battle_.data.Wave.IsPlayerAntecedent;
        for (ModelDevil* enemy : battle_.model.EnemyGroup()) enemy->IsMPNoCost = false;
        for (const ModelGroup* side : {&battle_.model.PlayerGroup(), &battle_.model.EnemyGroup()})
            for (ModelDevil* unit : *side)
                unit->SetInitMP(side->IsPlayer() == playerFirst ? battle_.consts.pvp_mp_first
                                                                : battle_.consts.pvp_mp_second);
    }

private:
    GameManager& battle_;
};

// A secret dungeon: enemies that fall come back stronger, until enough have fallen.
class Secret : public BattleMode {
public:
    // The enemy group must be filled by now, as its highest level goes into the setup; an empty
    // group gives 0.
    explicit Secret(GameManager& battle) : battle_(battle) {
        int level = 0;
        for (const ModelDevil* enemy : battle.model.EnemyGroup()) level = std::max<int>(level, enemy->Data().lv);
        const auto& setting = battle.model.entry().secret;
        battle.data.Secret.Initialize(setting ? *setting : Http::Battle::SCQuestSecretSetting(), level);
    }

    void waveStarts() override {
        // The listener captures this mode, so the mode must live as long as these enemies can
        // fall.
        for (ModelDevil* enemy : battle_.model.EnemyGroup())
            enemy->OnDeadListener = [this] { ++battle_.data.Secret.NumEnemyKill; };
    }
    std::vector<ModelDevil*> refill() override {
        auto& secret = battle_.data.Secret;
        ModelGroup& enemies = battle_.model.EnemyGroup();
        std::vector<ModelDevil*> returned;
        for (ModelDevil* enemy : enemies) {
            // Asked again for each fallen enemy, after those before it have been reborn, so some
            // may stay down.
            if (!enemy->IsDead() || !secret.IsEnemyAddable(enemies)) continue;
            const int level = secret.GetNextLevel();
            enemy->Reborn(level, battle_.model.GetLvUpStatus(level, *enemy));
            returned.push_back(enemy);
        }
        if (returned.empty()) return returned;
        // The order and the living list are renewed after the loop, and only if somebody came
        // back.
        enemies.SpeedOrder();
        battle_.data.UpdateLivingList();
        return returned;
    }

private:
    GameManager& battle_;
};

// In the gate dungeon, where a gatekeeper gives the player only so many turns.
class GateDungeon : public BattleMode {
public:
    explicit GateDungeon(GameManager& battle) : battle_(battle) {}

    void battleStarts() override {
        if (const ModelDevil* boss = battle_.model.EnemyGroup().findBossOrGateKeeper();
            boss && battle_.model.IsGateKeeper())
            battle_.data.GD.RecordGKHP(boss->HP());
    }
    bool isTimeUp() const override {
        const auto& wave = battle_.data.Wave;
        // The limit is measured on the side that moves second: the enemy's turns if the player
        // began, otherwise the player's.
        return battle_.model.IsGateKeeper() &&
               (wave.IsPlayerAntecedent ? wave.EnemyTurnCount : wave.PlayerTurnCount) >= battle_.consts.gk_limit_turn;
    }

private:
    GameManager& battle_;
};

struct Speed {
    int average, highest;  // the average in hundredths
    // Members compare in order, so the highest speed matters only between equal averages: {5000,
    // 60} beats {4950, 90}.
    auto operator<=>(const Speed&) const = default;
};

Speed speedOf(const ModelGroup& side) {
    int sum = 0, highest = 0, number = 0;
    for (const ModelDevil* unit : side) {
        if (unit->IsHelper) continue;
        // The bonus is a percentage in whole numbers: agi 45 with speed 10 gives 45 + 450 / 100 =
        // 49.
        const int speed = unit->Data().agi + unit->Data().agi * unit->skills().speed / 100;
        sum += speed;
        highest = std::max(highest, speed);
        ++number;
    }
    // Speeds 49 and 50 give 99 * 100 / 2 = 4950. A side of helpers alone divides by 1 and gets 0.
    return {Utility::Number::truncate(float(sum) * 100.0f / float(std::max(number, 1))), highest};
}

// Tutorials that teach with the player's first move.
bool isTaughtFirstMove(const Model& model) {
    using namespace Server::Define::Tutorial;
    const auto teaches = [&](int tutorial) { return model.FindIngameTutorialData(tutorial) != nullptr; };
    if (model.IsPVP()) return teaches(INGAME_ARENA_BATTLE);
    return model.IsSecretDungeon() &&
           (teaches(INGAME_ARENA_BATTLE) || teaches(INGAME_SECRET_QUEST_BATTLE) ||
            teaches(INGAME_LIMITED_SECRET_QUEST_BATTLE) || teaches(INGAME_HERO_QUEST_BATTLE));
}

}  // namespace

std::unique_ptr<BattleMode> BattleMode::create(GameManager& battle) {
    if (battle.model.IsGateDungeon()) return std::make_unique<GateDungeon>(battle);
    if (battle.model.IsPVP()) return std::make_unique<PVP>(battle);
    if (battle.model.IsSecretDungeon()) return std::make_unique<Secret>(battle);
    return std::make_unique<BattleMode>();
}

bool decideFirstMove(GameManager& battle) {
    if (isTaughtFirstMove(battle.model)) return true;
    const Speed player = speedOf(battle.model.PlayerGroup()), enemy = speedOf(battle.model.EnemyGroup());
    // Only a full tie, in average and highest, draws a random number.
    const bool isFaster = player == enemy ? battle.random.rand() % 2 == 0 : player > enemy;
    ModelGroup& slower = isFaster ? battle.model.EnemyGroup() : battle.model.PlayerGroup();
    // A successful roll of the slower side's summoner flips the result: true != true makes a
    // faster player move second, false != true lets a slower one begin.
    return isFaster != SkillSummoner::roll(slower.Summoner, SUMMONER_SKILL_TYPE_WAVE_START_FIRST_ROB);
}

}  // namespace Ashgrove::Scenes::Battle
