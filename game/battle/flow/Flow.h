#pragma once

#include <functional>
#include <memory>

#include "framework/common/Mode.h"
#include "game/battle/flow/BattleMode.h"
#include "game/battle/flow/Commander.h"
#include "game/battle/flow/Connect.h"
#include "game/battle/flow/Show.h"
#include "game/battle/rules/GameManager.h"

namespace Ashgrove::Scenes::Battle {

// What all chapters of a battle share. Control tells their order.
class Flow {
public:
    STATES(State, None, ConnectNextWave, LoadInit, LoadNext, ReturnGroup, ChangeSummoner, ChangeSummonerAnim,
           ChangeTurnToEnemy, BattleStart, WaveStart, PlayerStart, BattleAssistAdd, AssistSend, AssistSendAction,
           AssistRecieve, AssistRecieveAction, CooperativeConnect, CooperativeDamage, CooperativeDamageAction,
           PlayerSummonerHelpSkill, PlayerSummonerSkill, PlayerCondDevilSkill, PlayerSelect, PlayerCommand,
           PlayerBeforeAction, EnemyBeforeAction, Talk, TargetSelectPlayer, TargetSelectEnemy, PlayerAction,
           EnemySummonerHelpSkill, EnemySummonerSkill, EnemyCondDevilSkill, EnemyStart, EnemyFill, EnemySelect,
           EnemyCommand, EnemyAction, EnemyBossDead, WaveEnd, Result, ResultLose, FadeOutLose, Continue, DramaConnect,
           DramaLoad, DramaProc, DramaTerm, PreTerm, SpecialSkill, SpecialSkillEnd, Term, Skip)

    // The player's settings: the computer plays, and may also negotiate; how fast the fight runs; stories that were
    // read are left out.
    bool isAuto = false, isAutoTalk = false;
    GameSpeed speed = GameSpeed::Normal;
    bool isDramaSkip = true;

    // In the player's box, for another devil. Without it nobody begins a talk by themselves.
    std::function<bool()> hasRoom = [] { return true; };

    // The ways out of a battle. Back to the title it goes when the server has nothing more to say.
    std::function<void()> onResult, onReturnTitle;
    std::function<void()> onDamagedReply;  // in place of onReturnTitle, as the player has yet to be told

protected:
    Flow(GameManager& battle, Show& show, Connect& connect, Commander& commander, ZORNFW::Common::Mode mode);
    Flow(const Flow&) = delete;
    virtual ~Flow();

    // Changes the state with the next step, or within this call.
    void SetMode(State state) { mode_.set(state); }
    void InitMode(State state) { mode_.init(state); }

    // What the state waits for: something that is shown, and answers of the server and of the player.
    void wait(engine::Routine routine) { process_ = std::move(routine); }
    // Takes the next step of it, if there is one.
    bool keepsWaiting() { return process_.next(); }
    // An answer without which there is no going on, so whoever awaits it has one.
    template <class Reply>
    Task<std::shared_ptr<Reply>> need(Task<Answer<Reply>> asked) {
        const auto answer = co_await std::move(asked);
        if (!answer) co_await ReturnTitle();
        co_return answer;
    }
    // Never ends: the battle stands still until the title takes its place.
    engine::Routine ReturnTitle(bool isReplyDamaged = false);

    ModelGroup& group(bool isPlayer) const { return isPlayer ? model.PlayerGroup() : model.EnemyGroup(); }
    // Ready for a command of this unit.
    void resetAction(ModelDevil* unit, bool isPlayer);
    // For a skill or a plain attack that nobody aims.
    void aimByItself();
    // A bound unit does nothing, and a charmed one turns against its own side. False for all that can choose.
    bool commandByAilment(ModelDevil& unit);

    // A side's turn: the skills that wait for it wake up; at its end everybody's buffs and good statuses count down.
    void showTurn(bool isPlayer);
    void beginTurn();
    void endTurn(bool isPlayer);
    // Fallen enemies come back, in a secret dungeon.
    bool refill();
    // A unit's turn comes: its ailments count down, and it regains MP. Whether it is also healed, which takes a while.
    bool beginUnitTurn(ModelDevil& unit);

    // Conditional skills that wait to be played. Those of a wave end with it.
    struct Queue {
        std::vector<Conditional> skills;
        State NextState = State::None;
        bool IsPlayer = true;  // in whose turn it is played
    } devilSkills, summonerSkills, supportSkill;
    void gatherSkills() { battle.conditional.GetSkill(devilSkills.skills, summonerSkills.skills); }
    void clearSkills();

    // What some chapters do for others
    virtual bool isTouched() const = 0;  // since the last step
    virtual bool endsWave() = 0;         // after an action, unless fights go on; fallen enemies may come back first
    virtual void AssistProcess() = 0;    // a friend comes to help, or the turn goes on
    virtual bool canTalk() const = 0;    // the player may negotiate ...
    virtual void GotoTalk() = 0;         // ... and does
    virtual bool opensTalk() = 0;        // an enemy begins to
    virtual bool onClickButtonAttack() = 0;
    // Tutorials: whether one has begun before a command of the player, or about hits that came to nothing, which are
    // noted after each action; and whether it goes on.
    virtual bool TutorialPlayerTurn() = 0;
    virtual bool TutorialDevilAnalyzeOther() = 0;
    virtual void noteHits() = 0;
    virtual bool keepsTeaching() = 0;

    GameManager& battle;
    Model& model;
    Show& show;
    Connect& connect;
    Commander& commander;
    const std::unique_ptr<BattleMode> battleMode;
    Action action{battle};
    int TargetEnemyIndex = 0;  // the enemy at which the player aims
    bool isFirstTurnTelop = true;
    bool isForceAssist = false;  // a skill has called for a friend
    bool isChanged = false;      // the player has put another party in play, which can be done once
    ZORNFW::Common::Mode mode_;

private:
    engine::Routine heal();
    void updateBuffs(bool isPlayer);

    engine::Routine process_;
};

}  // namespace Ashgrove::Scenes::Battle
