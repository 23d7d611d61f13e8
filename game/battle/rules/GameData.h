#pragma once

#include <cstdint>
#include <vector>

#include "game/battle/rules/forward.h"
#include "game/http/battle/records.h"

namespace Ashgrove::Scenes::Battle {

// What a battle counts.
class GameData {
public:
    explicit GameData(GameManager& battle) : battle_(battle) {}

    // Of one side, for the whole battle.
    struct Base {
        struct DeadInfo {
            int64_t Uniq;
            int Lv;
            int Cnt;  // how often it died; a secret dungeon's enemies come back
        };
        int DeadTotal = 0;
        std::vector<DeadInfo> DeadInfoList;
        int64_t MaxDamage = 0;           // the hardest hit that a unit of the side took
        bool IsNextNoActChange = false;  // the unit that has just acted acts again
        std::vector<int> LivingList;     // units by their index, as they were when somebody last asked

        void AddDead(int64_t uniq, int lv);
        void ClearWithOppTurn() { IsNextNoActChange = false; }
    };
    struct PlayerData : Base {
        int SmnChange = 1;  // BATTLE_SUMMONER_CHANGE_TYPE_... of the last change
        void SummonerChange(bool isAuto) { SmnChange = isAuto ? 3 : 2; }
    } Player;
    Base Enemy;

    Base& GetData(const ModelDevil& unit);
    Base& GetOppData(const ModelDevil& unit);
    // The HP that a unit gained; below 0 for damage.
    void SetDamageMax(const ModelDevil& target, int64_t change);
    // Of both sides; with all, the dead ones too.
    void UpdateLivingList(bool all = false);

    // Begins anew with each wave.
    struct WaveData {
        bool IsBossWave = false;
        bool IsPlayerAntecedent = false;  // the player moves first
        int PlayerTurnCount = 0, EnemyTurnCount = 0;
        int Turn = 0;  // begins with the side that moves first

        bool AllTurnFirst() const { return PlayerTurnCount + EnemyTurnCount == 1; }
        void IncPlayerTurn() { ++PlayerTurnCount, Turn += IsPlayerAntecedent; }
        void IncEnemyTurn() { ++EnemyTurnCount, Turn += !IsPlayerAntecedent; }
    } Wave;

    // While a conditional skill is played, which costs nothing.
    bool IsSPSkillDevil = false, IsSPSkillSummoner = false;
    bool IsSpSkill() const { return IsSPSkillDevil || IsSPSkillSummoner; }
    void endSpSkill() { IsSPSkillDevil = IsSPSkillSummoner = false; }

    // A gatekeeper, which other players fight at the same time.
    struct GateDungeon {
        void RecordGKHP(int64_t hp) { *this = {hp, 0}; }
        void AddCoopDamage(int64_t damage) { coopDamage += damage; }
        // What this player did to it, by the HP that are left; 0 when the battle has none.
        int64_t GetGKCoopDamage(int64_t hp) const;

        int64_t gateKeeperHP = 0, coopDamage = 0;
    } GD;

    // A secret dungeon, whose enemies come back stronger until enough have fallen.
    struct SecretData {
        void Initialize(const Http::Battle::SCQuestSecretSetting& setting, int level) { *this = {setting, level, 0}; }
        int GetNextLevel();
        bool IsEnemyAddable(const ModelGroup& enemies) const;

        Http::Battle::SCQuestSecretSetting setting;
        int level = 0;  // of those that come next
        int NumEnemyKill = 0;
    } Secret;

private:
    GameManager& battle_;
};

}  // namespace Ashgrove::Scenes::Battle
