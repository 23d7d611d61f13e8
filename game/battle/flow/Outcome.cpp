#include "game/battle/flow/Outcome.h"

namespace Ashgrove::Scenes::Battle {

void Outcome::Result_Init() {
    battle.events.Trigger(EventTimeScale{1});
    TargetEnemyIndex = 0;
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
    const auto bosses = action.getDeadBoss();
    for (ModelDevil* enemy : model.EnemyGroup())
        if (!enemy->IsDead()) enemy->incHP(-enemy->HP(), true);
    wait(show.victory(bosses));
}

void Outcome::EnemyBossDead_Proc() {
    if (keepsWaiting()) return;
    if (!model.IsTutorial()) return SetMode(State::Term);
    InitMode(State::PreTerm);
    show.tutorialEnds([this] { SetMode(State::Term); });
}

bool Outcome::isTutorialLost() const {
    return model.IsTutorial() || (model.argument.dungeonTutorialType != 0 && model.Result == Model::LOSE);
}

// A tutorial can't be lost: the party stands up again.
void Outcome::ResultLose_Init() {
    battle.events.Trigger(EventTimeScale{1});
    if (!isTutorialLost()) return wait(show.defeat());
    show.tutorialLost([this] {
        ResetParty();
        const bool hasTurn = !model.IsTutorial() && !model.PlayerGroup().PressTurn.isEmpty();
        fightOn(hasTurn ? State::PlayerSelect : State::PlayerStart);
    });
}

void Outcome::ResultLose_Proc() {
    if (isTutorialLost() || keepsWaiting()) return;
    const bool isContinueOffered = model.Result == Model::LOSE && model.EnableContinue();
    SetMode(isContinueOffered ? State::FadeOutLose : State::Term);
}

void Outcome::FadeOutLose_Proc() {
    if (!keepsWaiting()) SetMode(State::Continue);
}

void Outcome::Continue_Init() {
    show.offersContinue([this] { ResetParty(); },
                        [this](bool isContinue) {
                            if (!isContinue) return SetMode(State::Term);
                            fightOn(model.EnemyGroup().isAllDead() ? State::WaveEnd : State::PlayerStart);
                        });
}

// At the speed that the player has chosen, which doesn't hold for what comes between.
void Outcome::fightOn(State next) {
    battle.SetGameSpeed(speed);
    SetMode(next);
}

void Outcome::ResetParty() {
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
    if (model.IsGateDungeon() && boss) model.GateKeeperDamage = battle.data.GD.GetGKCoopDamage(boss->HP());
    if (onResult) onResult();
}

}  // namespace Ashgrove::Scenes::Battle
