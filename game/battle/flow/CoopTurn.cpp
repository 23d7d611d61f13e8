/*
 * Plays the other players' hits on the gatekeeper between the player's turn and the enemies'. The
 * server's answer is kept in support_, which the later states read, so CooperativeConnect has to
 * come first. Without users in it the hits are skipped, and each way to EnemyStart ends the
 * player's turn with endTurn.
 */
#include "game/battle/flow/CoopTurn.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Ashgrove::Scenes::Battle {

engine::Routine CoopTurn::fetch() { support_ = *co_await need(connect.RequestGateKeeperSupport()); }

void CoopTurn::CooperativeConnect_Proc() {
    if (keepsWaiting()) return;
    if (support_.users.begin() != support_.users.end()) return SetMode(State::CooperativeDamage);
    endTurn(true);
    SetMode(State::EnemyStart);
}

void CoopTurn::CooperativeDamage_Init() {
    model.PlayerGroup().PressTurn.decAll();
    wait(show.coopTurnStarts());
}

void CoopTurn::CooperativeDamage_Proc() {
    if (!keepsWaiting()) SetMode(State::CooperativeDamageAction);
}

void CoopTurn::CooperativeDamageAction_Init() {
    if (ModelDevil* gatekeeper = model.EnemyGroup().findBossOrGateKeeper()) wait(hit(*gatekeeper));
}

engine::Routine CoopTurn::hit(ModelDevil& gatekeeper) {
    const int64_t damage = std::max<int64_t>(support_.damage, 0);
    // Counted before incHP, as it is capped by the HP still left: 500 damage on 300 HP adds 300,
    // while the display gets the full 500.
    battle.data.GD.AddCoopDamage(std::min<int64_t>(damage, gatekeeper.HP()));
    std::vector<Show::CoopHit> hits;
    for (const auto& user : support_.users) {
        // A random spot around the middle: rolls of 10 and 90 give about (0, 0.1).
        const float radius = float(battle.random.Range(0, 20)) / 100;
        const float angle = float(battle.random.Range(0, 360)) * std::numbers::pi_v<float> / 180;
        hits.push_back({user, radius * std::cos(angle), radius * std::sin(angle)});
    }
    co_await show.coopHits(hits, damage);
    gatekeeper.incHP(-damage);
    co_await show.coopTurnEnds();
}

void CoopTurn::CooperativeDamageAction_Proc() {
    if (keepsWaiting()) return;
    if (model.EnemyGroup().isAllDead()) {
        battle.data.UpdateLivingList();
        return InitMode(State::WaveEnd);
    }
    endTurn(true);
    InitMode(State::EnemyStart);
}

}  // namespace Ashgrove::Scenes::Battle
