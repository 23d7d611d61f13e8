#include "engine/device/Preferences.h"
#include "framework/touch/Manager.h"
#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/input/InputBinding.h"
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/effects.h"
#include "game/common/ui/dialog/View.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "tests/game/Interface.h"
#include "tests/game/battle/BattleFixture.h"
#include "tests/support/TemporaryFolder.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Ashgrove::Scenes::Battle {

namespace {

using Common::Static::BattleSpeed;
using Common::Static::QuestAutoModeType;
using Sound::SE_SYS_CMN;
using State = Flow::State;

// The enemies stand side by side, each on a hundred pixels.
class RowOfEnemies : public Show {
public:
    explicit RowOfEnemies(GameManager& battle) : battle_(battle) {}
    // Only x counts, and the fraction is cut off: 150 gives place 1, 190 still place 1, and 210
    // place 2.
    ModelDevil* enemyAt(glm::vec2 position) override {
        return battle_.model.EnemyGroup().getUnitByIndex(int(position.x / 100));
    }
    bool isStageCovered() override { return isCovered; }
    void aims(int enemy) override { target = enemy; }

    bool isCovered = false;
    // Stays -1 until an enemy has been aimed at.
    int target = -1;

private:
    GameManager& battle_;
};

// Writes down what the player hears and sees.
class Notes : public Surroundings {
public:
    void play(SE_SYS_CMN cue) override { add(cue == SE_SYS_CMN::SYS_SELECT_NRM ? "select" : "switch"); }
    void open(const Sys::Scene::Destination& to) override { add(to.scene); }
    Task<int> ask(Common::UI::Dialog::Content) override {
        add("question");
        while (!answer) co_await engine::nextFrame;
        co_return *std::exchange(answer, {});
    }
    void refuse() override { add("refused"); }
    void keepAuto(bool isAuto) override { add(isAuto ? "auto" : "manual"); }
    void keepSpeed(GameSpeed speed) override { add("speed " + std::to_string(int(speed))); }
    void keepCommand(const Common::Context::RepeatAutoSkill& choice) override {
        add("command " + std::to_string(choice.type));
    }

    // Hands over the notes and forgets them, so each expectation sees only what happened since the
    // last call.
    std::vector<std::string> take() { return std::exchange(notes_, {}); }
    std::optional<int> answer;

private:
    void add(std::string note) { notes_.push_back(std::move(note)); }
    std::vector<std::string> notes_;
};

class Inputs : public BattleFixture {
protected:
    // A unit of the player's waits for its command.
    void begin(Argument argument = {}, int lesson = 0) {
        // Two parties with a single unit each, kinds 101 and 102, stand against three enemies. A
        // lesson other than 0 adds that tutorial to the reply.
        auto reply = std::make_shared<Http::Battle::BattleEntryResponse>();
        if (lesson != 0) reply->igts = {std::make_shared<Http::Tutorial::SCInGameTutorial>(lesson, "")};
        for (int i = 0; i < 2; ++i) {
            const auto party = std::make_shared<Http::Battle::SCParty>();
            party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(101 + i));
            party->devils.entries().front()->agi = 999;
            reply->parties.entries().push_back(party);
        }
        for (const int kind : {103, 104, 105})
            reply->enemies.entries().push_back(devil<Http::Battle::SCDevilEnemy>(kind));
        reply->wave = reply->wave_max = 1;
        reply->is_change = true;
        // The old input and flow hold references to the battle and to the old show, so they have
        // to go before start and the new show replace these. This lets a test call begin more than
        // once.
        end();
        start(*reply, argument);
        show = std::make_unique<RowOfEnemies>(battle());
        flow = std::make_unique<Control>(battle(), *show, connect, computer);
        flow->start();
        input = std::make_unique<PlayerInput>(*flow, battle(), *show, notes);
        input->StartControl();
        runTo(State::PlayerCommand);
    }
    void end() {
        // The input refers to the flow and therefore goes first.
        input.reset();
        flow.reset();
    }
    // The lock flags live in Common::Context and outlast the fixture. Without this a test that
    // locks the auto button would change the tests that follow.
    ~Inputs() { Common::Context::UpdateLockFlag(0); }
    void runTo(State state) {
        // The limit of 300 steps turns a flow that never arrives into a failure instead of an
        // endless loop. The assertion leaves only this function, not the test that called it. The
        // step at the end runs the state that has just been reached.
        for (int i = 0; i < 300 && flow->state() != state; ++i) flow->step();
        ASSERT_EQ(flow->state(), state);
        flow->step();
    }

    // Members are destroyed from the last to the first, so the input goes before the flow, and the
    // flow before the show, the computer and the connection that it was given.
    Connect connect;
    ComputerPlayer computer;
    Notes notes;
    std::unique_ptr<RowOfEnemies> show;
    std::unique_ptr<Control> flow;
    std::unique_ptr<PlayerInput> input;
};

TEST_F(Inputs, AimWithATapAndLookCloserWithALongPress) {
    begin();
    for (int i = 0; i < 2; ++i) input->onTouchDown({150, 0});
    EXPECT_THAT(notes.take(), ElementsAre("select")) << "it is aimed at already the second time";
    EXPECT_EQ(show->target, 1);
    show->isCovered = true;
    input->onTouchDown({250, 0});
    EXPECT_EQ(show->target, 1);
    show->isCovered = false;

    // A whole press: down, a move, time that passes, and up. An eighth of a second is exact in
    // binary, so 0.375 seconds are 3 steps and 3 seconds are 24.
    const auto press = [&](float from, float to, float seconds) {
        input->onPressedDown({from, 0});
        input->onPressedMove({to, 0});
        for (; seconds > 0; seconds -= 0.125f) input->step(0.125f);
        input->onPressedUp();
        return notes.take();
    };
    EXPECT_THAT(press(110, 190, 0.375f), IsEmpty());
    // Both 110 and 190 belong to enemy 1, so the finger may slide that far. The scene opens once
    // although 24 steps go by.
    EXPECT_THAT(press(110, 190, 3), ElementsAre("DevilSimple")) << "once for each press";
    EXPECT_THAT(press(110, 210, 3), IsEmpty()) << "the finger has gone to another enemy";
    // This would be place 9, where no enemy stands.
    EXPECT_THAT(press(910, 910, 3), IsEmpty());
}

TEST_F(Inputs, ChooseHowTheBattleIsPlayed) {
    begin();
    // The speeds go round in a circle, 0 to 1 to 2 and back to 0, and each click is stored at
    // once.
    for (int i = 0; i < 3; ++i) input->onClickSpeed();
    EXPECT_THAT(notes.take(), ElementsAre("switch", "speed 1", "switch", "speed 2", "switch", "speed 0"));
    input->OnClickAutoAi();
    // The attack leaves neither a sound nor a command in the notes.
    input->onClickButtonAttack();
    EXPECT_THAT(notes.take(), ElementsAre("switch", "auto")) << "the computer commands now";
    input->isAutoAndSpeedLock = true;
    input->OnClickAutoAi();
    input->onClickSpeed();
    EXPECT_THAT(notes.take(), ElementsAre("refused", "refused"));
    EXPECT_TRUE(flow->isAuto);

    input->isAutoAndSpeedLock = false;
    // The three clicks above ended at 0 and the locked one changed nothing, so this one raises the
    // speed to 1 before goSlowly takes it back.
    input->onClickSpeed();
    notes.take();
    input->goSlowly();
    EXPECT_EQ(flow->speed, GameSpeed::Normal);
    // No note about the speed may appear here: goSlowly changes the flow but leaves the stored
    // speed alone.
    EXPECT_THAT(notes.take(), ElementsAre("manual")) << "later battles run as fast as before";
}

// An answer that comes late is none.
TEST_F(Inputs, AskBeforeThePlayerWithdraws) {
    begin();
    // Only 1 is a yes. The check at the top of each round shows that 0 and -1 left the unit
    // waiting for its command.
    for (const int answer : {0, -1, 1}) {
        EXPECT_EQ(flow->state(), State::PlayerCommand);
        notes.answer = answer;
        input->onClickWithdraw();
        // The answer is there already, so a single step without any time is enough to bring it to
        // the input.
        input->step(0);
        flow->step();
    }
    EXPECT_EQ(battle().model.Result, Model::WITHDRAW);

    begin();
    input->onClickWithdraw();
    input->step(0);
    // The unit gets its command while the question is still open, and the yes that follows must
    // not end the battle.
    input->onClickButtonAttack();
    notes.answer = 1;
    input->step(0);
    // The flow has not been stepped since the attack, so no fight was lost here. What matters is
    // that the result is not WITHDRAW.
    EXPECT_EQ(battle().model.Result, Model::LOSE);
}

TEST_F(Inputs, RefuseInADungeonWhatThePlayerCannotDoThere) {
    Argument argument{.type = Argument::Dungeon, .dungeonBattleType = Argument::GateKeeper};
    // One point less than a withdrawal costs, so even a yes to the question below leaves the unit
    // waiting.
    argument.dungeonActionPoint = Common::Context::consts().dungeon_withdraw_cost - 1;
    begin(argument);
    input->onClickChange();
    input->step(0);
    EXPECT_THAT(notes.take(), ElementsAre("question"));
    EXPECT_EQ(flow->state(), State::PlayerCommand);
    notes.answer = 1;
    input->onClickWithdraw();
    input->step(0);
    flow->step();
    EXPECT_EQ(flow->state(), State::PlayerCommand);
    notes.take();
    // With this set, a click on withdraw does not even lead to a question.
    argument.dungeonTutorialType = 1;
    begin(argument);
    input->onClickWithdraw();
    EXPECT_THAT(notes.take(), IsEmpty());
}

TEST_F(Inputs, DoNothingWhileAnotherSceneLiesOverTheBattle) {
    begin();
    // Passing comes last because it gives the unit its command, and the other inputs are tried
    // while it still waits for one.
    const auto pressEverything = [this] {
        input->onPressedButtonSkill(0);
        input->onPressedDevil(player());
        // This one comes as an event of the battle and not as a call to the input, so StopControl
        // has to silence both ways.
        battle().events.Trigger(EventShowSkillSimple{player(), player().Data().skl[0]->id});
        input->onClickItem();
        input->onClickButtonPass();
        return notes.take();
    };
    input->StopControl();
    input->onClickWithdraw();
    input->OnClickAutoAi();
    input->onClickSpeed();
    input->onClickChange();
    input->onTouchDown({150, 0});
    EXPECT_THAT(pressEverything(), IsEmpty());
    input->StartControl();
    EXPECT_THAT(pressEverything(), ElementsAre("DevilSkillSimple", "DevilSimple", "DevilSkillSimple", "BattleItem",
                                               "command 2", "select"));
}

TEST_F(Inputs, ComeFromTheScreenAndAreRemembered) {
    tests::Interface screen;
    const TemporaryFolder folder;
    // The settings go to a temporary folder. It is declared first and so outlives the preferences
    // that use it.
    const engine::Preferences preferences(folder.path / "preferences.xml");
    engine::Node::create("touch")->add<ZORNFW::Touch::Manager>();
    QuestAutoModeType.set(AutoMode::AI);
    BattleSpeed.set(int(GameSpeed::Triple));
    begin();
    // The binding below brings a PlayerInput of its own, so the one from begin has to go, or two
    // would serve the same battle.
    input.reset();
    {
        // The braces end this binding before the second begin destroys the flow to which it
        // refers.
        InputBinding binding(*flow, battle(), *show);
        binding.StartControl();
        binding.step();
        EXPECT_TRUE(flow->isAuto && flow->isAutoTalk);
        EXPECT_EQ(flow->speed, GameSpeed::Triple);
        binding.input.OnClickAutoAi();
        binding.input.onClickSpeed();
        binding.input.onChangeTalkAuto(false);
        // Settings changed through the input are looked up only after this step. Manual play is
        // stored as AutoMode::Invalid.
        binding.step();
        EXPECT_FALSE(flow->isAuto);
        EXPECT_FALSE(Common::Static::BattleDevilTalkAuto.get());
        EXPECT_EQ(QuestAutoModeType.get(), AutoMode::Invalid);
        EXPECT_EQ(BattleSpeed.get(), int(flow->speed));

        // Takes the way through the screen and the touch manager instead of calling the input,
        // which shows that StartControl and StopControl connect and disconnect it.
        const auto tap = [&](glm::vec2 place) {
            screen.player.touch(place);
            screen.player.lift();
        };
        tap({150, 300});
        EXPECT_EQ(show->target, 1);
        binding.StopControl();
        tap({250, 300});
        EXPECT_EQ(show->target, 1);
        binding.StartControl();
        binding.input.onClickWithdraw();
        binding.step();
        screen.player.tap("OK");
        screen.player.wait(1);
        binding.step();
        EXPECT_EQ(battle().model.Result, Model::WITHDRAW);
    }

    QuestAutoModeType.set(AutoMode::AI);
    // Each lock is one bit, counted from 1: a menu with the number 3 would be bit 2, the value 4.
    Common::Context::UpdateLockFlag(1 << (Server::Define::LockMenu::AUTO_BATTLE - 1));
    begin();
    InputBinding binding(*flow, battle(), *show);
    binding.StartControl();
    binding.step();
    EXPECT_FALSE(flow->isAuto) << "it is locked, whatever the player chose before";
}

TEST_F(Inputs, KeepTheAutoButtonOnceItHasBeenExplained) {
    using Server::Define::Tutorial::INGAME_AUTO_BATTLE;
    tests::Interface screen;
    const TemporaryFolder folder;
    const engine::Preferences preferences(folder.path / "preferences.xml");
    engine::Node::create("touch")->add<ZORNFW::Touch::Manager>();
    Common::Context::UpdateLockFlag(1 << (Server::Define::LockMenu::AUTO_BATTLE - 1));
    begin({}, INGAME_AUTO_BATTLE);
    InputBinding binding(*flow, battle(), *show);
    binding.StartControl();
    // The lock flag is set, yet the lesson about the button keeps it open.
    EXPECT_FALSE(binding.input.isAutoAndSpeedLock);
    // Now the lesson is over, so the open button can no longer be explained by it when control
    // starts again.
    battle().model.FinishIngameTutorialData(INGAME_AUTO_BATTLE);
    binding.StopControl();  // another scene lies over the battle for a while
    binding.StartControl();
    EXPECT_FALSE(binding.input.isAutoAndSpeedLock);
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
