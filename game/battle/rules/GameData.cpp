/*
 * Keeps the battle's tallies: deaths by unit and level, hardest hits, living units, and the
 * progress of gatekeepers and secret dungeons.
 */
#include "game/battle/rules/GameData.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"

namespace Ashgrove::Scenes::Battle {

void GameData::Base::AddDead(int64_t uniq, int lv) {
    ++DeadTotal;
    for (DeadInfo& dead : DeadInfoList)
        if (dead.Uniq == uniq && dead.Lv == lv) return void(++dead.Cnt);
    DeadInfoList.push_back({uniq, lv, 1});
}

GameData::Base& GameData::GetData(const ModelDevil& unit) { return unit.IsPlayer() ? Player : Enemy; }
GameData::Base& GameData::GetOppData(const ModelDevil& unit) { return unit.IsPlayer() ? Enemy : Player; }

void GameData::SetDamageMax(const ModelDevil& target, int64_t change) {
    auto& most = GetData(target).MaxDamage;
    // A gain of HP is negative here and can't raise the maximum, which starts at 0.
    most = std::max(most, -change);
}

void GameData::UpdateLivingList(bool all) {
    const auto update = [all](Base& data, const ModelGroup& group) {
        data.LivingList.clear();
        for (const ModelDevil* unit : group)
            if (all || !unit->IsDead()) data.LivingList.push_back(unit->Index());
    };
    update(Player, battle_.model.PlayerGroup());
    update(Enemy, battle_.model.EnemyGroup());
}

int64_t GameData::GateDungeon::GetGKCoopDamage(int64_t hp) const {
    // With 1000 HP recorded, 300 taken by others and 500 left, this player did 200. A recorded
    // value below 0 yields -1.
    return gateKeeperHP < 0 ? -1 : std::max<int64_t>(0, gateKeeperHP - coopDamage - hp);
}

int GameData::SecretData::GetNextLevel() {
    return level = std::min(setting.enemy_lv_max, level + setting.enemy_lv_diff);
}

bool GameData::SecretData::IsEnemyAddable(const ModelGroup& enemies) const {
    // With enemy_count 10, 8 kills and 2 alive, nobody else comes.
    return enemies.DeadCount() > 0 && enemies.LiveCount() + NumEnemyKill < setting.enemy_count;
}

}  // namespace Ashgrove::Scenes::Battle
