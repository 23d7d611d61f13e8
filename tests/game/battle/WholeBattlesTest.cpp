/*
 * Plays thousands of random battles from start to end and watches the states that Control passes
 * through. Each battle is made from one seed: a single Dice builds it and decides what the server
 * replies, how long the show takes, what the player presses and, in some battles, what the
 * computer commands. Control is stepped frame by frame, and each change of state is held against a
 * table of allowed steps. The battles run on several threads, so they may share nothing that
 * changes; the last test makes sure that a seed gives the same battle again.
 */
#include <algorithm>
#include <deque>
#include <map>
#include <set>
#include <sstream>
#include <thread>

#include "engine/world/waits.h"
#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/input/PlayerInput.h"
#include "game/common/ui/dialog/View.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/scenes/BattleItem/Argument.h"
#include "tests/game/battle/MadeUpBattles.h"

namespace Ashgrove::Scenes::Battle {

namespace {

using State = Flow::State;

// Takes its time, and gives any answer.
class SlowShow : public Show {
public:
    // The dice are shared with the player and the server, so a draw added or left out here changes
    // the rest of the battle for that seed.
    SlowShow(Dice& dice, GameManager& battle) : dice_(dice), battle_(battle) {}
    Routine turnStarts(bool, bool) override { return engine::frames(dice_.below(3)); }
    // Watches at most three blows and at times none, so Control can't count on the show to ask for
    // them all.
    Routine action(Action&, Blows& blows) override { return watch(blows, dice_.below(4)); }
    Routine heals(Action&) override { return engine::frames(1); }
    Routine charmed(ModelDevil&) override { return engine::frames(1); }
    Task<bool> teaches(const Http::Tutorial::SCInGameTutorial&, int) override {
        co_await engine::frames(dice_.below(3));
        co_return !dice_.oneIn(4);
    }
    Task<AssistOffer> offersAssist(const std::vector<AssistOffer>& offers, const BattleAssistSelectResponse&) override {
        co_return dice_.pick(offers);
    }
    // Returns null half the time, so the battle has to go on without a story too. A story that
    // does exist is loaded at once and plays for two frames.
    std::unique_ptr<StoryPlayer> story(const std::string&, const Http::Drama::DramaResponse&) override {
        struct Player : StoryPlayer {
            int RequestResources(int) override { return -1; }
            bool isLoading() const override { return false; }
            Routine Play() override { return engine::frames(2); }
        };
        return dice_.oneIn(2) ? std::make_unique<Player>() : nullptr;
    }
    Task<bool> offersContinue() override { co_return dice_.oneIn(2); }

    // A position is nothing more than a place number in x, as RestlessPlayer::anywhere() makes it.
    ModelDevil* enemyAt(glm::vec2 position) override {
        return battle_.model.EnemyGroup().getUnitByIndex(int(position.x));
    }

private:
    // Stops after the given number of blows or when there are none left, whichever comes first,
    // with a frame between them. The number is tested first, so with 0 no blow is asked for.
    static Routine watch(Blows& blows, int number) {
        for (; number > 0 && blows.next(); --number) co_await engine::nextFrame;
    }
    Dice& dice_;
    GameManager& battle_;
};

// Presses whatever can be pressed, and much that can't, and answers dialogs when it thinks of it.
class RestlessPlayer : public Surroundings {
public:
    // Hands itself to the input as its surroundings, so open() and ask() are called back on this
    // object. That is why input_ is the last member: the others are ready before it is made and
    // still there when it is destroyed.
    RestlessPlayer(Control& control, GameManager& battle, Show& show, Dice& dice)
        : control_(control), battle_(battle), dice_(dice), input_(control, battle, show, *this) {
        input_.StartControl();
    }

    // Presses at most one thing a frame, drawn from sixteen. Presses that cut a battle short or
    // change its course are drawn once more: passing comes up in 1 of 64 frames and changing the
    // group in 1 of 96.
    void press() {
        input_.step(0.2f);
        const auto& party = battle_.model.PlayerGroup().units();
        switch (dice_.below(16)) {
            case 0:
            case 1:
                return input_.onClickButtonAttack();
            case 2:
                if (dice_.oneIn(4)) input_.onClickButtonPass();
                return;
            case 3:
                if (dice_.oneIn(6)) input_.onClickChange();
                return;
            case 4:
                return input_.onClickItem();
            case 5:
                return dice_.oneIn(4) ? input_.onChangeTalkAuto(dice_.oneIn(2)) : input_.onClickTalk();
            case 6:
                return input_.onClickWithdraw();
            case 7:
                return input_.onTouchDown(anywhere());
            case 8:
                return input_.onClickedDevil(*dice_.pick(party));
            case 9:
                return input_.OnClickAutoAi();
            case 10:
                return input_.onClickSpeed();
            case 11:
                return input_.onPressedDown(anywhere());
            case 12:
                return dice_.oneIn(2) ? input_.onPressedMove(anywhere()) : input_.onPressedUp();
            case 13:
                // Takes the answer out before calling it, so it is given once and the call itself
                // may set a new one.
                if (answer_) std::exchange(answer_, nullptr)();
                return;
            case 14:
                return dice_.oneIn(4) ? input_.StopControl() : input_.StartControl();
            default:
                return input_.onClickButtonSkill(dice_.below(6));
        }
    }

private:
    // Keeps the choice of an item for a later frame, so Control goes on stepping while the item
    // scene counts as open. Another item scene replaces an answer not yet given, and other scenes
    // are ignored.
    void open(const Sys::Scene::Destination& to) override {
        if (to.scene == BattleItem::Argument::scene) answer_ = [this] { control_.OnItemUse(dice_.below(5)); };
    }
    // Draws once a frame until the answer comes, which takes about fifteen frames on average. The
    // answer is 1 in one case of thirty and 0 otherwise.
    Task<int> ask(Common::UI::Dialog::Content) override {
        while (!dice_.oneIn(16)) co_await engine::nextFrame;
        co_return dice_.oneIn(30);
    }
    glm::vec2 anywhere() { return {dice_.below(6), 0}; }

    Control& control_;
    GameManager& battle_;
    Dice& dice_;
    std::function<void()> answer_;
    PlayerInput input_;
};

// One line for each state: its name, a colon and the states that may follow it. The names have to
// be those that Control::nameOf() returns, and a new state or step in the flow needs its entry
// here, or the battles that take it count as faulty. Term has no followers, as nothing comes after
// it.
constexpr const char* steps = R"(
None: LoadInit
LoadInit: BattleStart
BattleStart: WaveStart
WaveStart: PlayerStart EnemyStart
PlayerStart: BattleAssistAdd AssistRecieve PlayerSummonerHelpSkill
BattleAssistAdd: AssistRecieve PlayerSummonerSkill
AssistRecieve: AssistRecieveAction PlayerSummonerSkill
AssistRecieveAction: WaveEnd PlayerSummonerSkill
PlayerSummonerHelpSkill: SpecialSkill PlayerSummonerSkill
PlayerSummonerSkill: SpecialSkill PlayerCondDevilSkill
PlayerCondDevilSkill: SpecialSkill PlayerSelect
PlayerSelect: PlayerCommand PlayerBeforeAction CooperativeConnect EnemyStart
PlayerBeforeAction: PlayerCommand
PlayerCommand: Talk ReturnGroup TargetSelectEnemy TargetSelectPlayer PlayerAction ResultLose
TargetSelectEnemy: PlayerAction PlayerCommand
TargetSelectPlayer: PlayerAction PlayerCommand
PlayerAction: WaveEnd SpecialSkillEnd PlayerSummonerSkill ResultLose
EnemyStart: EnemyFill
EnemyFill: EnemySummonerHelpSkill
EnemySummonerHelpSkill: EnemySummonerSkill
EnemySummonerSkill: SpecialSkill EnemyCondDevilSkill
EnemyCondDevilSkill: SpecialSkill EnemySelect
EnemySelect: EnemyBeforeAction EnemyCommand PlayerStart
EnemyBeforeAction: EnemyCommand
EnemyCommand: EnemyAction
EnemyAction: WaveEnd SpecialSkillEnd EnemySummonerSkill ResultLose
SpecialSkill: PlayerCommand EnemyCommand PlayerSummonerSkill PlayerCondDevilSkill PlayerSelect EnemyCondDevilSkill EnemySelect
SpecialSkillEnd: SpecialSkill PlayerSummonerSkill PlayerCondDevilSkill PlayerSelect EnemyCondDevilSkill EnemySelect
CooperativeConnect: CooperativeDamage EnemyStart
CooperativeDamage: CooperativeDamageAction
CooperativeDamageAction: WaveEnd EnemyStart
Talk: PlayerCommand WaveEnd EnemyStart Result
ReturnGroup: ChangeSummoner
ChangeSummoner: ChangeSummonerAnim
ChangeSummonerAnim: WaveEnd ChangeTurnToEnemy
ChangeTurnToEnemy: EnemyStart
WaveEnd: PlayerCommand AssistSend ConnectNextWave Result
AssistSend: AssistSendAction
AssistSendAction: ConnectNextWave
ConnectNextWave: LoadNext
LoadNext: DramaConnect WaveStart
DramaConnect: DramaLoad
DramaLoad: DramaProc WaveStart EnemyBossDead Term
DramaProc: DramaTerm
DramaTerm: WaveStart EnemyBossDead Term
Result: ResultLose DramaConnect EnemyBossDead
ResultLose: FadeOutLose Term PlayerStart PlayerSelect
FadeOutLose: Continue
Continue: WaveEnd PlayerStart Term
EnemyBossDead: PreTerm Term
PreTerm: Term
Term:
)";

std::map<std::string, std::set<std::string>> readSteps() {
    std::map<std::string, std::set<std::string>> allowed;
    std::istringstream lines(steps);
    for (std::string line; std::getline(lines, line);) {
        // The raw string begins with a line break, so its first line is empty.
        if (line.empty()) continue;
        std::istringstream words(line.substr(line.find(':') + 1));
        // Makes the entry before any follower is read, so Term gets an empty set and a step away
        // from it is reported like any other wrong one.
        auto& next = allowed[line.substr(0, line.find(':'))];
        for (std::string word; words >> word;) next.insert(word);
    }
    return allowed;
}

// All members are compared by ==, the whole road included, so two battles are equal only if they
// passed through the same states in the same order. An empty fault means that nothing went wrong.
struct Outcome {
    std::string_view mode;
    std::string fault;
    std::vector<State> road;
    int result = 0, turns = 0;
    int64_t hp = 0;  // of everybody, at the end
    bool operator==(const Outcome&) const = default;
};

class WholeBattles : public MadeUpBattles {
protected:
    // Gatekeeper and secret dungeon are asked for first, as they are told by their own flags and
    // not by the type. The views point to literals, so they stay valid after the battle is gone.
    // The type must be 0 to 3.
    static std::string_view modeOf(const Model& model) {
        if (model.IsGateKeeper()) return "gatekeeper";
        if (model.IsSecretDungeon()) return "secret";
        constexpr std::string_view names[] = {"quest", "dungeon", "arena", "tutorial"};
        return names[model.argument.type];
    }

    // Plays one battle to its result or its first fault. Whatever is left to chance must come from
    // the seed, and the draws made while setting up must keep their order, or the battles of all
    // seeds change.
    static Outcome play(int seed) {
        // Read once, by whichever thread comes first, and not changed afterwards, so the threads
        // can share it without a lock.
        static const auto allowed = readSteps();
        Dice dice(seed);
        GameManager battle(makeBattle(dice));
        battle.random.srand(seed);
        battle.chance.seed(uint64_t(seed));
        // The reply for the next wave is made only when it is asked for, from the same dice, so it
        // depends on all that was drawn in the battle before.
        MadeUpServer server(dice, [&](int wave) {
            auto reply = std::make_shared<BattleNextResponse>();
            fill(*reply, dice, wave, battle.model.wave().wave_max);
            return reply;
        });
        AnyCommand anything(dice);
        ComputerPlayer clever;
        // The cast gives both branches the type Commander&; without it the two classes have no
        // common type.
        Commander& computer = dice.oneIn(2) ? static_cast<Commander&>(anything) : clever;
        SlowShow show(dice, battle);
        Control control(battle, show, server, computer);
        RestlessPlayer player(control, battle, show, dice);
        control.isAutoTalk = dice.oneIn(2);
        control.isAuto = dice.oneIn(2);

        Outcome outcome;
        outcome.mode = modeOf(battle.model);
        State state = State::None;
        int entered = 0;  // in one step
        control.onState([&](State next) {
            // States that lead to each other within one step would never return to the loop below,
            // so its count can't catch them. The exception leaves step() from inside and is caught
            // there.
            if (++entered > 100) throw std::runtime_error("one state leads to the other for ever");
            const std::string from(control.nameOf(state)), to(control.nameOf(next));
            const auto known = allowed.find(from);
            // Keeps the first wrong step, as later ones may just follow from it. A state without a
            // line in the table counts as wrong too.
            if (outcome.fault.empty() && (known == allowed.end() || !known->second.contains(to)))
                outcome.fault = "no step from " + from + " to " + to;
            outcome.road.push_back(state = next);
        });
        bool isOver = false;
        control.onResult = [&] { isOver = true; };
        control.onReturnTitle = [&] { outcome.fault = "back to the title"; };
        control.start();
        constexpr int TooLong = 100000;
        // Runs until there is a result or a fault. The count of entered states starts at 0 before
        // each step, so its limit holds for a single step and not for the battle.
        for (int i = 0; !isOver && outcome.fault.empty(); ++i) {
            if (i == TooLong) outcome.fault = "hangs";
            entered = 0;
            try {
                control.step();
            } catch (const std::runtime_error& error) {
                outcome.fault = error.what();
            }
            // From turn 61 on the enemies are tired after each step, so that a battle that drags
            // on is not taken for one that hangs.
            if (battle.Turn() > 60) tire(battle.model.EnemyGroup());
            player.press();
        }
        if (!outcome.fault.empty()) {
            // The seed comes first so that the battle can be played again with play(seed).
            outcome.fault = "seed " + std::to_string(seed) + ": " + outcome.fault + " in turn " +
                            std::to_string(battle.Turn()) + ", after";
            // Shows the last 25 states: a road of 40 starts at 15, and one of 10 at 0. Without the
            // minimum the shorter one would wrap round below zero.
            const size_t last = outcome.road.size() - std::min<size_t>(outcome.road.size(), 25);
            for (const State passed : std::span(outcome.road).subspan(last))
                outcome.fault += ' ' + std::string(control.nameOf(passed));
        }
        outcome.result = battle.model.Result;
        outcome.turns = battle.Turn();
        for (const auto& party : battle.model.PlayerGroups())
            for (const ModelDevil* unit : *party) outcome.hp += unit->HP();
        return outcome;
    }

    // On every core.
    static std::vector<Outcome> playAll(int number) {
        // Has its full size from the start, so each thread writes to elements of its own and
        // nothing moves in memory.
        std::vector<Outcome> outcomes{size_t(number)};
        std::atomic<int> next = 0;
        std::vector<std::jthread> threads;
        // hardware_concurrency() may return 0, and with fewer than two threads the battles would
        // not run side by side.
        for (unsigned i = 0; i < std::max(2u, std::thread::hardware_concurrency()); ++i)
            threads.emplace_back([&] {
                // The atomic counter gives each seed to one thread, and the seed is also the index
                // of its outcome, so the order in which battles finish doesn't matter.
                for (int seed; (seed = next++) < number;) outcomes[size_t(seed)] = play(seed);
            });
        // Destroying a jthread waits for it, so the outcomes are complete before they are
        // returned.
        threads.clear();
        return outcomes;
    }
};

// Gathers the states reached in each mode over 2000 battles and compares what is missing with the
// list. It fails both ways: when a state can no longer be reached and when one listed here is
// reached after all. PreTerm, for example, is missing from the tutorial's list because a tutorial
// must get there.
TEST_F(WholeBattles, ComeToTheirEnd) {
    // To where no way leads in each mode.
    const std::map<std::string_view, std::string_view> unreachable{
        {"quest", "CooperativeConnect CooperativeDamage CooperativeDamageAction PreTerm "},
        {"dungeon", "CooperativeConnect CooperativeDamage CooperativeDamageAction PreTerm "},
        {"secret",
         "ConnectNextWave LoadNext AssistSend AssistSendAction CooperativeConnect CooperativeDamage "
         "CooperativeDamageAction FadeOutLose Continue PreTerm "},
        {"arena",
         "ConnectNextWave LoadNext AssistSend AssistSendAction CooperativeConnect CooperativeDamage "
         "CooperativeDamageAction TargetSelectEnemy PreTerm "},
        {"gatekeeper",
         "ConnectNextWave LoadNext ReturnGroup ChangeSummoner ChangeSummonerAnim ChangeTurnToEnemy "
         "AssistSend AssistSendAction FadeOutLose Continue PreTerm "},
        {"tutorial", "CooperativeConnect CooperativeDamage CooperativeDamageAction FadeOutLose Continue "},
    };
    std::map<std::string_view, std::set<State>> reached;
    std::array<int, 4> results{};
    int faults = 0;
    for (const Outcome& outcome : playAll(2000)) {
        // Counts all faults but prints no more than nine.
        if (!outcome.fault.empty() && ++faults < 10) ADD_FAILURE() << outcome.fault;
        reached[outcome.mode].insert(outcome.road.begin(), outcome.road.end());
        // The result is an index, so it must be 0 to 3. Each of the four has to turn up at least
        // once.
        ++results[size_t(outcome.result)];
    }
    EXPECT_EQ(faults, 0);
    EXPECT_THAT(results, testing::Each(testing::Gt(0)));
    for (const auto& [mode, states] : reached) {
        std::string missed;
        const auto all = Flow::procedures<Control>(State::None);
        // Goes from the state after None up to Skip, so the real states must lie between them
        // without gaps. The missing names come in the order of the states with a space after each,
        // and the lists above have to be written the same way.
        for (size_t state = 1; state < size_t(State::Skip); ++state)
            if (!states.contains(State(state))) missed += std::string(all[state].name) + ' ';
        EXPECT_EQ(missed, unreachable.at(mode)) << mode;
    }
}

TEST_F(WholeBattles, AreTheSameFromTheSameSeedOnAnyThread) {
    const auto outcomes = playAll(60);
    // Plays the seeds again one by one on this thread. Anything that battles share, or any chance
    // not drawn from the seed, would show as a different road, turn count or sum of HP.
    for (int seed = 0; seed < 60; ++seed) EXPECT_EQ(play(seed), outcomes[size_t(seed)]) << seed;
}

}  // namespace

}  // namespace Ashgrove::Scenes::Battle
