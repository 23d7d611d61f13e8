/*
 * Brings a battle and its waves on and decides what follows each one. WaveStart prepares both
 * groups and gives the first turn to one side; WaveEnd chooses between another party, the result
 * and the way to the next wave. That wave is fetched, loaded and, if a story is due, introduced by
 * it before WaveStart runs again. Skip fetches wave after wave, up to the last, and fights none.
 */
#include "game/battle/flow/Waves.h"

namespace Ashgrove::Scenes::Battle {

// Has to follow each change of wave: the assignment replaces the whole record, so what isn't named
// here goes back to its default.
void Waves::meetEnemies() {
    battle.data.Wave = {.IsBossWave = model.EnemyGroup().findBossOrGateKeeper() != nullptr,
                        .IsPlayerAntecedent = decideFirstMove(battle)};
}

void Waves::LoadInit_Init() {
    model.PlayerGroup().Init();
    meetEnemies();
    wait(show.loads());
}

void Waves::LoadInit_Proc() {
    if (!keepsWaiting()) SetMode(State::BattleStart);
}

void Waves::BattleStart_Init() {
    battleMode->battleStarts();
    // Only who is summoned to enemies comes on at a pace of its own.
    if (model.kind().entrance != Kind::Summoned) battle.SetGameSpeed(speed);
    wait(show.battleStarts());
}

void Waves::BattleStart_Proc() {
    // An empty routine takes the place of the one being shown, so the check below finds nothing
    // left to wait for.
    if (isTouched() && !model.IsTutorial() && show.skipsStart()) wait({});
    if (!keepsWaiting()) InitMode(State::WaveStart);
}

void Waves::WaveStart_Init() {
    isFirstTurnTelop = true;
    battle.SetGameSpeed(speed);
    ModelGroup& player = model.PlayerGroup();
    ModelGroup& enemy = model.EnemyGroup();
    enemy.Init();
    player.ClearWaveMoveStatus();
    player.Reset(false);
    enemy.AIAutoRefresh();
    player.AIAutoRefresh();
    battle.data.UpdateLivingList();
    clearSkills();
    battleMode->waveStarts();
    TargetEnemyIndex = enemy.adjustTarget(0);
    player.ShowStartSummonerSkill();
    enemy.ShowStartSummonerSkill();
    wait(show.waveStarts());
}

void Waves::WaveStart_Proc() {
    if (keepsWaiting()) return;
    if (battle.data.Wave.IsPlayerAntecedent) return InitMode(State::PlayerStart);
    model.PlayerGroup().PressTurn.decAll();
    InitMode(State::EnemyStart);
}

void Waves::WaveEnd_Init() {
    clearSkills();
    action.endChain();
    battle.data.Player.IsNextNoActChange = false;
    const bool isFallen = model.PlayerGroup().isAllDead();
    const bool hasMore = model.wave().wave < model.wave().wave_max;
    // In wave 1 of 3 a fallen party may be replaced even if the enemies fell with it; in wave 3 of
    // 3 only if an enemy still lives.
    const bool isUnwon = hasMore || !model.EnemyGroup().isAllDead();
    if (isFallen && isUnwon && model.EnableChangeGroup() && model.kind().partyChange == Kind::Always) {
        action.reset();
        action.command.Type = CommandType::Change;
        return SetMode(State::PlayerCommand);
    }
    if (isFallen || !hasMore || !model.kind().hasWaves) return SetMode(State::Result);
    model.PlayerGroup().ClearWaveMoveStatus();
    model.EnemyGroup().ClearWaveMoveStatus();
    for (ModelDevil* unit : model.PlayerGroup()) unit->procAutoRestore();
    SetMode(model.enableSendAssist() ? State::AssistSend : State::ConnectNextWave);
}

engine::Routine Waves::fetchNextWave() {
    if (!model.setNextBattle(co_await need(connect.RequestNext(model)))) co_await ReturnTitle(true);
}

void Waves::ConnectNextWave_Init() {
    model.PlayerGroup().ResetOrder();
    wait(fetchNextWave());
}

void Waves::ConnectNextWave_Proc() {
    if (!keepsWaiting()) SetMode(State::LoadNext);
}

void Waves::LoadNext_Proc() {
    if (keepsWaiting()) return;
    meetEnemies();
    const auto& wave = model.wave();
    // A story that exists is left out only if stories are being skipped and this one has been
    // read.
    const bool hasStory = !wave.drama_before.empty() && !(isDramaSkip && wave.is_read_before);
    SetMode(hasStory ? State::DramaConnect : State::WaveStart);
}

void Waves::Skip_Init() {
    if (model.wave().wave >= model.wave().wave_max) return SetMode(State::Term);
    model.EnemyGroup().forceDefeatTypes();
    wait(fetchNextWave());
}

void Waves::Skip_Proc() {
    // Works as a loop: from wave 2 of 4 it fetches 3 and 4, and then goes to Term.
    if (!keepsWaiting()) Skip_Init();
}

}  // namespace Ashgrove::Scenes::Battle
