/*
 * Counts turns and phases, seeds both generators, and tells listeners about pause and speed by
 * event.
 */
#include "game/battle/rules/GameManager.h"

#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle {

GameManager::GameManager(const Argument& argument) : consts(Common::Context::consts()), model(*this, argument) {
    random.srandUTC();
    // Needs random seeded first, as it takes its seed from there.
    chance.seed(uint32_t(random.srand()));
}

void GameManager::PlayerTurn() {
    isPlayerTurn_ = true;
    ++turn_;
    ++phase_;
}

void GameManager::EnemyTurn() {
    isPlayerTurn_ = false;
    ++phase_;
}

void GameManager::SetPause(bool isPause) {
    // Setting the same state again fires no events.
    if (std::exchange(isPause_, isPause) == isPause) return;
    setTimeScale();
    events.Trigger(EventPause{isPause});
}

void GameManager::SetGameSpeed(GameSpeed speed) {
    // A speed chosen during a pause is dropped, not kept for later.
    if (isPause_) return;
    speed_ = speed;
    setTimeScale();
}

void GameManager::setTimeScale() {
    constexpr float BattleSpeedTable[] = {1.0f, 1.5f, 2.5f};
    events.Trigger(EventTimeScale{isPause_ ? 0 : BattleSpeedTable[int(speed_)]});
}

}  // namespace Ashgrove::Scenes::Battle
