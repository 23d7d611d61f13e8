#pragma once

#include <memory>

#include "game/battle/rules/forward.h"
#include "game/http/quest/records.h"

namespace Ashgrove::Scenes::Battle {

// Judges what a quest asks of the player beside winning: to finish with fire, to do without items, to lose nobody. Only
// what the player's side does counts, and the first thing that decides the mission decides it for good.
class MissionManager {
public:
    explicit MissionManager(GameManager& battle) : battle_(battle) {}

    void SetMissionData(std::shared_ptr<const Http::Quest::SCMission> mission);
    bool IsSuccess() const { return mission_ && success_; }

    // Whose unit acts.
    void PlayerTurn() { isPlayerTurn_ = true; }
    void EnemyTurn() { isPlayerTurn_ = false; }

    void SelectCommandWithAttack();
    void SelectCommandWithSkill(const Skill& skill);
    void UseItem(int itemId);
    // The last action ended the wave.
    void AttributeFinish();
    // A unit of the player died.
    void Dead();

private:
    // Whether the player can still decide a mission of this type (BATTLE_MISSION_TYPE_...).
    bool isOpen(int type) const;
    void judge(bool success);
    void selectAttribute(int attribute);

    GameManager& battle_;
    std::shared_ptr<const Http::Quest::SCMission> mission_;
    bool success_ = false, judged_ = false;
    bool isPlayerTurn_ = false;
    int finishAttribute_ = 0;  // bit of the last action's
};

}  // namespace Ashgrove::Scenes::Battle
