/*
 * Swaps the player's party in steps: the old one leaves, the model moves on to the next, that one
 * is set up and shown, and then the turn passes to the enemy, or the wave ends if no enemy is
 * left.
 */
#include "game/battle/flow/PartyChange.h"

namespace Ashgrove::Scenes::Battle {

void PartyChange::ReturnGroup_Init() {
    // Read before the model moves on, since PlayerGroup() means the next party afterwards.
    const bool isFallen = model.PlayerGroup().isAllDead();
    wait(show.partyLeaves(isFallen ? nullptr : action.Unit()));
    battle.data.Player.SummonerChange(isFallen);
    isChanged = !isFallen;
    model.ChangePlayerGroupToNext();
    action.reset();
    battle.events.Trigger(EventAnalyzeShow{false, nullptr});
}

void PartyChange::ReturnGroup_Proc() {
    if (!keepsWaiting()) SetMode(State::ChangeSummoner);
}

void PartyChange::ChangeSummoner_Init() {
    model.PlayerGroup().Init();
    battle.data.UpdateLivingList();
    SetMode(State::ChangeSummonerAnim);
}

void PartyChange::ChangeSummonerAnim_Init() { wait(show.partyComes()); }

void PartyChange::ChangeSummonerAnim_Proc() {
    if (keepsWaiting()) return;
    if (model.EnemyGroup().isAllDead()) return InitMode(State::WaveEnd);
    SetMode(State::ChangeTurnToEnemy);
}

void PartyChange::ChangeTurnToEnemy_Init() {
    model.PlayerGroup().PressTurn.decAll();
    endTurn(true);
    SetMode(State::EnemyStart);
}

}  // namespace Ashgrove::Scenes::Battle
