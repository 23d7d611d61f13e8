/*
 * Judges the battle's one mission from the commands, items and deaths reported to it. The first
 * verdict stands, since isOpen and Dead look at judged_ before judge is called. A command must be
 * reported before AttributeFinish, which compares the attribute remembered from it.
 */
#include "game/battle/rules/MissionManager.h"

#include "game/battle/rules/GameManager.h"
#include "game/features/devil/Attribute.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

void MissionManager::SetMissionData(std::shared_ptr<const Http::Quest::SCMission> mission) {
    // Null keeps the present mission; a new one reopens the verdict.
    if (!mission) return;
    mission_ = std::move(mission);
    judged_ = false;
    // What the player has to avoid has succeeded until it happens.
    success_ = mission_->id == BATTLE_MISSION_TYPE_WITHOUT_ATTRIBUTE ||
               mission_->id == BATTLE_MISSION_TYPE_WITHOUT_HEAL || mission_->id == BATTLE_MISSION_TYPE_WITHOUT_ITEM ||
               mission_->id == BATTLE_MISSION_TYPE_ALIVE_ALL;
}

bool MissionManager::isOpen(int type) const { return mission_ && !judged_ && isPlayerTurn_ && mission_->id == type; }

void MissionManager::judge(bool success) {
    success_ = success;
    judged_ = true;
}

void MissionManager::SelectCommandWithAttack() { selectAttribute(Game::Attribute::Phy); }

void MissionManager::selectAttribute(int attribute) {
    if (!isPlayerTurn_) return;
    // Remembered whatever the mission is, even after the verdict.
    finishAttribute_ = attribute;
    if (isOpen(BATTLE_MISSION_TYPE_WITHOUT_ATTRIBUTE) && attribute == Game::Attribute::toFlag(mission_->val))
        judge(false);
}

void MissionManager::SelectCommandWithSkill(const Skill& skill) {
    if (!skill.active) return;
    selectAttribute(skill.active->attr);
    // Healing in the follow-up skill counts as well; that entry is null if there is none.
    for (const Skill* part : {&skill, battle_.master.GetChainSkill(skill)}) {
        const auto heal = part ? part->active->heal : nullptr;
        if (!heal || !(heal->power > 0 || heal->rate_val > 0 || heal->ressurect > 0)) continue;
        if (isOpen(BATTLE_MISSION_TYPE_WITHOUT_HEAL)) judge(false);
        if (isOpen(BATTLE_MISSION_TYPE_USE_HEAL)) judge(true);
    }
}

void MissionManager::UseItem(int itemId) {
    // Clears the last command's attribute, which an item with an active skill then replaces with
    // its own.
    finishAttribute_ = -1;
    if (isOpen(BATTLE_MISSION_TYPE_WITHOUT_ITEM)) judge(false);
    if (isOpen(BATTLE_MISSION_TYPE_USE_ITEM)) judge(true);
    const auto* item = battle_.master.findItem(itemId);
    if (const auto* skill = item ? battle_.master.findSkill(item->skill) : nullptr) SelectCommandWithSkill(*skill);
}

void MissionManager::AttributeFinish() {
    if (isOpen(BATTLE_MISSION_TYPE_ATTRIBUTE_FINISH) && finishAttribute_ == Game::Attribute::toFlag(mission_->val))
        judge(true);
}

void MissionManager::Dead() {
    // Doesn't use isOpen, which demands the player's turn: a death in the enemy's turn counts too.
    if (mission_ && !judged_ && mission_->id == BATTLE_MISSION_TYPE_ALIVE_ALL) judge(false);
}

}  // namespace Ashgrove::Scenes::Battle
