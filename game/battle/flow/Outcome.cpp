/*
 * Decides how the battle ends and carries it out. Result_Init settles model.Result: a win goes
 * through a story or straight to EnemyBossDead, a loss to ResultLose. After a loss the party may
 * stand up again, in a tutorial or by a continue, both through fightOn. Otherwise the road ends in
 * Term, which hands over through onResult.
 */
#include "game/battle/flow/Outcome.h"

namespace Ashgrove::Scenes::Battle {

void Outcome::Result_Init() {
    battle.events.Trigger(EventTimeScale{1});
    TargetEnemyIndex = 0;
    // Clearing the last wave wins even if the party fell with it: with both sides down, wave 3 of
    // 3 is a win and wave 2 of 3 a loss.
    const bool isWon = model.wave().wave >= model.wave().wave_max && model.EnemyGroup().isAllDead();
    if (isWon || !model.PlayerGroup().isAllDead()) return win();
    model.Result = Model::LOSE;
    SetMode(State::ResultLose);
}

void Outcome::win() {
    model.Result = Model::WIN;
    const auto& wave = model.wave();
    const bool hasStory = !wave.drama_after.empty() && !(isDramaSkip && wave.is_read_after);
    SetMode(hasStory ? State::DramaConnect : State::EnemyBossDead);
}

void Outcome::EnemyBossDead_Init() {
    // Read before the loop below brings down everyone still standing.
    const auto bosses = action.getDeadBoss();
    for (ModelDevil* enemy : model.EnemyGroup())
        if (!enemy->IsDead()) enemy->incHP(-enemy->HP(), true);
    wait(show.victory(bosses));
}

void Outcome::EnemyBossDead_Proc() {
    if (keepsWaiting()) return;
    SetMode(model.IsTutorial() ? State::PreTerm : State::Term);
}

void Outcome::PreTerm_Proc() {
    if (!keepsWaiting()) SetMode(State::Term);
}

bool Outcome::isTutorialLost() const {
    return model.IsTutorial() || (model.argument.dungeonTutorialType != 0 && model.Result == Model::LOSE);
}

void Outcome::ResultLose_Init() {
    battle.events.Trigger(EventTimeScale{1});
    wait(isTutorialLost() ? goOnTeaching() : show.defeat());
}

// A tutorial can't be lost: the party stands up again.
engine::Routine Outcome::goOnTeaching() {
    co_await show.tutorialLost();
    co_await fightOn();
    const bool hasTurn = !model.IsTutorial() && !model.PlayerGroup().PressTurn.isEmpty();
    SetMode(hasTurn ? State::PlayerSelect : State::PlayerStart);
}

void Outcome::ResultLose_Proc() {
    // goOnTeaching sets the next state by itself, so a lost tutorial must not go on to Term from
    // here.
    if (keepsWaiting() || isTutorialLost()) return;
    const bool isContinueOffered = model.Result == Model::LOSE && model.EnableContinue();
    SetMode(isContinueOffered ? State::FadeOutLose : State::Term);
}

void Outcome::FadeOutLose_Proc() {
    if (!keepsWaiting()) SetMode(State::Continue);
}

engine::Routine Outcome::offerContinue() {
    if (!co_await show.offersContinue()) co_return SetMode(State::Term);
    co_await fightOn();
    // The enemies may have fallen together with the party, and then there is nobody left to fight.
    SetMode(model.EnemyGroup().isAllDead() ? State::WaveEnd : State::PlayerStart);
}

// At the speed that the player has chosen, which doesn't hold for what comes between.
engine::Routine Outcome::fightOn() {
    ResetParty();
    co_await show.partyStandsUp();
    battle.SetGameSpeed(speed);
}

void Outcome::ResetParty() {
    // This covers all the player's parties, not just the one in play. Clearing isChanged below
    // lets the player change parties once more.
    for (const auto& party : model.PlayerGroups())
        for (ModelDevil* unit : *party) {
            unit->ClearAllCondition();
            unit->incHP(unit->HPMax());
            unit->incMP(unit->MPMax());
            unit->InitSkillUseCount();
        }
    isChanged = false;
    battle.data.UpdateLivingList();
}

void Outcome::Term_Init() {
    const ModelDevil* boss = model.EnemyGroup().findBossOrGateKeeper();
    // Stored before onResult is called, so that it is there for whoever handles the result.
    // Without a boss or gatekeeper it is left as it was.
    if (model.IsGateDungeon() && boss) model.GateKeeperDamage = battle.data.GD.GetGKCoopDamage(boss->HP());
    if (onResult) onResult();
}

}  // namespace Ashgrove::Scenes::Battle
