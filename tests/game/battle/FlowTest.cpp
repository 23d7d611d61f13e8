/*
 * Plays whole battles through Control, with the fixture answering as the server and choosing for
 * the computer's side. A test fills in an entry reply and the prepared answers, calls begin, which
 * runs to the first PlayerCommand, then presses buttons and lets runTo step the flow to a later
 * state. Each state entered is appended to road, and the Show notes lessons, helpers and damage,
 * so that a test can judge the order of events as well as the resulting model. The last tests
 * leave the flow out and take the blows of a resolved action directly.
 */
#include <set>

#include "engine/world/waits.h"
#include "game/battle/flow/Control.h"
#include "game/battle/rules/texts.h"
#include "game/common/session/Session.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "tests/game/battle/BattleFixture.h"
#include "tests/support/heap.h"

using testing::ElementsAre;

namespace Ashgrove::Scenes::Battle {

namespace {

using namespace Server::Define::Game;
using namespace Http::Battle;
using State = Flow::State;

// Battles in which every enemy, and whoever the computer plays for, does what the test says.
class Flows : public BattleFixture, public Connect, public Commander {
protected:
    // While a test leaves next empty, this answers with nothing, which sends the flow to the title
    // instead of into another wave.
    Task<Answer<BattleNextResponse>> RequestNext(const Model&) override { co_return {next}; }
    // Without a prepared talk the answer carries talkRefusal as its code. The count grows with
    // each request and begin doesn't reset it, so it covers all battles of a test.
    Task<Answer<BattleTalkResponse>> RequestTalk(int64_t, int, int, bool) override {
        ++talks;
        co_return {talk, talk ? 0 : talkRefusal};
    }
    Task<Answer<BattleAssistSelectResponse>> RequestBattleSelectAction(int64_t, int) override {
        co_return {std::make_shared<BattleAssistSelectResponse>()};
    }
    // This answer is empty on purpose: a battle that gets as far as sending help stops in
    // AssistSendAction.
    Task<Answer<BattleAssistSendResponse>> RequestAssistSend(int, int64_t, int) override { co_return {}; }
    Task<Answer<GateKeeperSupportDamageResponse>> RequestGateKeeperSupport() override { co_return {support}; }
    Task<Answer<Http::Drama::DramaResponse>> RequestDrama(const std::string&) override {
        co_return {std::make_shared<Http::Drama::DramaResponse>()};
    }

    void chooseForEnemy(Action& action) override {
        ++choices;
        // With enemySkill at 0 the action stays as it came, and only the call is counted.
        if (!enemySkill) return;
        action.command.Type = CommandType::Skill;
        action.command.SetSkill(action.battle(), action.battle().master.findSkill(enemySkill));
        selectTarget(action, 0, action.battle().model.EnemyGroup(), action.battle().model.PlayerGroup());
    }
    void chooseForPlayer(Action& action) override {
        if (passes) action.command.Type = CommandType::Pass;
    }
    void chooseForCharmed(Action&) override {}

    static std::shared_ptr<SCTalkTarget> talker(const BattleEntryResponse& reply, int startType) {
        return std::make_shared<SCTalkTarget>(reply.enemies[0]->uniq, startType);
    }
    // Everybody has an icon; the player's side is faster.
    static BattleEntryResponse entry(std::vector<std::vector<int>> parties, std::vector<int> enemies,
                                     std::vector<int> learned = {}) {
        BattleEntryResponse reply;
        // The number runs on from the parties to the enemies, so no two units share one: parties
        // {101} and {103} against {102} get 1, 2 and 3. Talks name their units by it.
        int64_t uniq = 0;
        for (const auto& kinds : parties) {
            auto party = std::make_shared<SCParty>();
            for (const int kind : kinds) {
                auto record = devil<SCDevilPlayer>(kind, learned);
                record->uniq = ++uniq;
                record->pressturn = 1;
                record->agi = 999;
                party->devils.entries().push_back(record);
            }
            reply.parties.entries().push_back(party);
        }
        for (const int kind : enemies) {
            auto record = devil<SCDevilEnemy>(kind, learned);
            record->uniq = ++uniq;
            record->pressturn = 1;
            reply.enemies.entries().push_back(record);
        }
        // One wave is the default. A test with a second one raises wave_max and prepares next,
        // whose own wave number must then be 2.
        reply.wave = reply.wave_max = 1;
        reply.is_change = true;
        return reply;
    }

    void begin(const BattleEntryResponse& reply, Argument argument = {}) {
        // The old flow goes before start sets up another battle, because it was built on the one
        // before. This lets a test call begin several times. The road and the notes of the Show
        // are kept across such calls, so tests that count them clear them first.
        flow.reset();
        start(reply, argument);
        flow = std::make_unique<Control>(battle(), show, *this, *this);
        flow->onReturnTitle = [this] { isAtTitle = true; };
        flow->hasRoom = [this] { return hasRoom; };
        flow->onState([this](State state) { road.push_back(state); });
        flow->start();
        runTo(State::PlayerCommand);
    }
    // Stops at the state, when it is the next one like it.
    void runTo(State state) {
        // States entered before the call don't count. A flow that already stands in PlayerCommand
        // must therefore enter it anew before runTo(PlayerCommand) is content.
        const size_t passed = road.size();
        for (int i = 0; i < 300; ++i) {
            flow->step();
            // The search covers all states entered since the call rather than the present one, so
            // a state that was entered and left within a single step is found too.
            if (std::find(road.begin() + long(passed), road.end(), state) != road.end()) return;
        }
        // A failure here ends only this helper. The test goes on, and its later expectations may
        // fail as a consequence.
        FAIL() << "never came to " << flow->nameOf(state) << " but to " << flow->nameOf(flow->state());
    }
    // Two passes spend one icon.
    void spendIcon() {
        ASSERT_TRUE(flow->onClickButtonPass());
        runTo(State::PlayerCommand);
        // Nothing is stepped after the second pass, so the caller can still change units or seed
        // the random numbers before the flow moves on.
        ASSERT_TRUE(flow->onClickButtonPass());
    }
    bool isWanted() const { return flow->askedUnit() != nullptr; }
    // HP changes by the difference: a unit with 120 that shall keep 1 gets incHP(-119).
    static void leaveWith(ModelDevil& unit, int hp) { unit.incHP(hp - unit.HP()); }

    // Shows nothing but stories, if there is somebody to tell them, and notes what tutorials explain.
    struct : Show {
        Task<bool> teaches(const Http::Tutorial::SCInGameTutorial& tutorial, int page) override {
            // Number and page are packed into one value, so that a list of plain numbers shows
            // both: page 2 of lesson 31 is noted as 312. This holds for pages below 10.
            lessons.push_back(tutorial.id * 10 + page);
            co_await engine::frames(3);
            co_return canTell;
        }
        std::vector<int> lessons;
        bool canTell = true;
        Routine supporterHelps(int summoner, const SummonerSkill&) override {
            supporters.push_back(summoner);
            return engine::frames(2);
        }
        std::vector<int> supporters;
        // Only the latest amount is kept, even when the unit's MP was full already.
        void regainsMP(ModelDevil&, int mp) override { regainedMP = mp; }
        int regainedMP = 0;
        Task<bool> offersContinue() override { co_return true; }
        std::unique_ptr<StoryPlayer> story(const std::string&, const Http::Drama::DramaResponse&) override {
            // The player is moved out, so it serves one story. A test with several battles has to
            // put in a new one each time, and without one there is nothing to tell.
            return std::move(player);
        }
        std::unique_ptr<StoryPlayer> player;
        Routine coopHits(const std::vector<CoopHit>&, int64_t damage) override {
            coopDamage = damage;
            return {};
        }
        int64_t coopDamage = 0;
    } show;
    std::unique_ptr<Control> flow;
    std::vector<State> road;
    bool isAtTitle = false;
    std::shared_ptr<BattleNextResponse> next;
    std::shared_ptr<BattleTalkResponse> talk;
    std::shared_ptr<GateKeeperSupportDamageResponse> support = std::make_shared<GateKeeperSupportDamageResponse>();
    int enemySkill = 0, choices = 0, talks = 0, talkRefusal = Server::Define::ResCode::BATTLE_TALK_DEVIL_FULL;
    bool passes = false, hasRoom = true;
};

// A misspelt procedure would never be called.
TEST_F(Flows, FindTheProceduresOfEveryState) {
    std::string bound;
    // Each state is written as its name, then a colon and the letters of the procedures found for
    // it. A state with none, like None, has no colon, so a procedure that isn't bound shows as a
    // missing letter.
    for (const auto& state : Flow::procedures<Control>(State::None)) {
        bound += std::string(state.name) + (state.init || state.proc || state.term ? ":" : "");
        if (state.init) bound += 'I';
        if (state.proc) bound += 'P';
        if (state.term) bound += 'T';
        bound += ' ';
    }
    EXPECT_EQ(
        bound,
        "None ConnectNextWave:IP LoadInit:IP LoadNext:IP ReturnGroup:IP ChangeSummoner:I ChangeSummonerAnim:IP "
        "ChangeTurnToEnemy:I BattleStart:IP WaveStart:IP PlayerStart:IP BattleAssistAdd:IP AssistSend:IP "
        "AssistSendAction:IP AssistRecieve:I AssistRecieveAction:IPT CooperativeConnect:IP CooperativeDamage:IP "
        "CooperativeDamageAction:IP PlayerSummonerHelpSkill:IP PlayerSummonerSkill:I PlayerCondDevilSkill:I "
        "PlayerSelect:I PlayerCommand:IPT PlayerBeforeAction:P EnemyBeforeAction:P Talk:IP TargetSelectPlayer:IP "
        "TargetSelectEnemy:IP PlayerAction:IPT EnemySummonerHelpSkill:I EnemySummonerSkill:I EnemyCondDevilSkill:I "
        "EnemyStart:IP EnemyFill:IP EnemySelect:I EnemyCommand:IP EnemyAction:IPT EnemyBossDead:IP WaveEnd:I "
        "Result:I ResultLose:IP FadeOutLose:IP Continue:IP DramaConnect:IP DramaLoad:IP DramaProc:IP DramaTerm:I "
        "PreTerm:IP SpecialSkill:IP SpecialSkillEnd:I Term:I Skip:IP ");
}

TEST_F(Flows, OfferACommandAfterASkillThatFiredByItselfHasEndedTheWave) {
    auto reply = entry({{101}}, {102}, {450});
    // The only enemy has one HP, so the skill that everybody here has learned ends the wave before
    // a command is given.
    reply.enemies.entries().front()->hp = 1;
    reply.wave_max = 2;
    next = std::make_shared<BattleNextResponse>(entry({}, {102}));
    next->wave = next->wave_max = 2;
    begin(reply);
    // No button is pressed: begin has stopped at the first PlayerCommand, and the flow leaves it
    // by itself to play the skill. The next PlayerCommand then belongs to the second wave.
    runTo(State::WaveStart);
    runTo(State::PlayerCommand);
    EXPECT_TRUE(isWanted());
    EXPECT_EQ(std::count(road.begin(), road.end(), State::EnemyStart), 0) << "the skill itself has won the wave";
    EXPECT_EQ(std::count(road.begin(), road.end(), State::SpecialSkill), 1) << "and isn't played again in the next";
}

TEST_F(Flows, LetNobodyActAgainInTheNextWave) {
    auto reply = entry({{101}}, {102});
    reply.wave_max = 2;
    next = std::make_shared<BattleNextResponse>(entry({}, {102}));
    next->wave = next->wave_max = 2;
    begin(reply);
    leaveWith(enemy(), 1);
    // This makes the blow land. A miss would leave the enemy its one HP, and the wave would not
    // end.
    player().IsTutorial = true;
    ASSERT_TRUE(flow->onClickButtonAttack());
    // The flag is set after the click, while the attack is under way, so that it is still up when
    // the wave ends. Left standing, it would reach into the next wave.
    battle().data.Player.IsNextNoActChange = true;  // as after an item
    runTo(State::ConnectNextWave);
    EXPECT_FALSE(battle().data.Player.IsNextNoActChange);
}

TEST_F(Flows, LeaveTheStartOutWhenThePlayerTaps) {
    struct : Show {
        // This start never ends by itself, so leaving BattleStart can only be the work of the tap.
        Routine battleStarts() override {
            while (true) co_await engine::nextFrame;
        }
        bool skipsStart() override { return canSkip; }
        bool canSkip = true;
    } slow;
    // The helper builds its own Control, since begin would run on to PlayerCommand and never get
    // past a start that doesn't end.
    const auto isSkipped = [&](Argument::BattleType type) {
        start(entry({{101}}, {102}), {.type = type});
        Control control(battle(), slow, *this, *this);
        control.start();
        while (control.state() != State::BattleStart) control.step();
        // One step lets the start begin to play before the tap comes, and the step after the tap
        // lets the flow react to it.
        control.step();
        control.onTouch(nullptr);
        control.step();
        return control.state() != State::BattleStart;
    };
    EXPECT_TRUE(isSkipped(Argument::Quest));
    EXPECT_FALSE(isSkipped(Argument::Tutorial));
    slow.canSkip = false;
    EXPECT_FALSE(isSkipped(Argument::Quest));
}

TEST_F(Flows, BeginWithTheOtherPartyWhenTheFirstHasFallenBefore) {
    auto reply = entry({{101}, {103}}, {102});
    // The first party enters the battle already dead, as it may after an earlier one, and must not
    // be asked for a command.
    reply.parties[0]->devils[0]->hp = 0;
    begin(reply);
    ASSERT_TRUE(isWanted());
    EXPECT_EQ(flow->askedUnit()->ID(), 103);
}

TEST_F(Flows, LetAnEnemyAskOnlyOnceWhenThereIsNoRoomForIt) {
    auto reply = entry({{101}}, {102});
    // The talk is forced by the enemy, and with no talk prepared the answer is that there is no
    // room. The flow has to come to the player's command all the same.
    reply.talk = talker(reply, TALK_START_TYPE_FORCE);
    begin(reply);
    // These extra steps give the flow the chance to ask again, which would raise talks to 2.
    for (int i = 0; i < 9; ++i) flow->step();
    EXPECT_TRUE(isWanted());
    EXPECT_EQ(talks, 1);
}

TEST_F(Flows, LetOnlyThePlayerBeginATalkWithoutRoom) {
    // Three cases share one count. The forced talk of the first battle makes no request, the
    // player's click in the second makes the only one, and the automatic talk after it makes none.
    hasRoom = false;
    auto reply = entry({{101}}, {102});
    reply.talk = talker(reply, TALK_START_TYPE_FORCE);
    begin(reply);
    reply.talk = talker(reply, TALK_START_TYPE_NORMAL);
    // The lesson about talks is at hand, but it would lead the player into a talk that has to
    // fail.
    reply.igts = {std::make_shared<Http::Tutorial::SCInGameTutorial>(Server::Define::Tutorial::INGAME_DEVIL_TALK, "")};
    begin(reply);
    EXPECT_THAT(show.lessons, testing::IsEmpty()) << "to begin one";
    ASSERT_TRUE(flow->onClickTalk());
    runTo(State::PlayerCommand);
    EXPECT_EQ(talks, 1) << "who is told why it fails";
    flow->isAuto = flow->isAutoTalk = true;
    runTo(State::PlayerAction);
    EXPECT_EQ(talks, 1);
}

TEST_F(Flows, LetAnEnemyGoOnlyWhenItJoins) {
    for (const auto result : {TalkResult::Escape, TalkResult::End, TalkResult::Success}) {
        // The second enemy keeps the battle going when the first one joins, so PlayerCommand comes
        // again for all three results.
        auto reply = entry({{101}}, {102, 103});
        reply.talk = talker(reply, TALK_START_TYPE_NORMAL);
        talk = std::make_shared<BattleTalkResponse>();
        talk->result = int(result);
        begin(reply);
        ASSERT_TRUE(flow->onClickTalk());
        runTo(State::PlayerCommand);
        EXPECT_TRUE(isWanted());
        const bool joins = result == TalkResult::Success;
        // An enemy that joins counts as dead, with the defeat type telling a talk from a blow.
        // After the other results it is still there and has no defeat type.
        EXPECT_EQ(enemy().IsDead(), joins);
        EXPECT_EQ(enemy().DefeatType, joins ? ENEMY_DEFEAT_TYPE_TALK : 0);
    }
}

TEST_F(Flows, TakeNothingFromAPartyThatATalkHeals) {
    auto reply = entry({{101}}, {102});
    reply.talk = talker(reply, TALK_START_TYPE_NORMAL);
    const int64_t uniq = reply.parties[0]->devils[0]->uniq;
    talk = std::make_shared<BattleTalkResponse>();
    talk->result = int(TalkResult::Escape);
    // The answer both heals and hurts the same unit, and only the healing may count. The 10 is a
    // percentage of the maximum: with an HPMax of 250 the unit goes from 100 to 125.
    talk->recover = {std::make_shared<SCTalkRecover>(uniq, 10)};
    talk->damage = {std::make_shared<SCTalkSacrifice>(uniq, 50)};
    begin(reply);
    // The unit is brought down to 100 first, since healing at full HP would not show.
    leaveWith(player(), 100);
    ASSERT_TRUE(flow->onClickTalk());
    runTo(State::PlayerCommand);
    EXPECT_EQ(player().HP(), 100 + player().HPMax() / 10);
}

TEST_F(Flows, SendTheOtherPartyWhenATalkHasCostTheLastOfTheFirst) {
    auto reply = entry({{101}, {103}}, {102});
    reply.talk = talker(reply, TALK_START_TYPE_NORMAL);
    talk = std::make_shared<BattleTalkResponse>();
    talk->result = int(TalkResult::Fail);
    // The answer names the units of both parties, yet each talk takes only from the party in the
    // field. So 103 outlives the first talk and falls in the second, which loses the battle.
    for (const auto& party : reply.parties)
        talk->damage.entries().push_back(std::make_shared<SCTalkSacrifice>(party.devils[0]->uniq, 100));
    begin(reply);
    ASSERT_TRUE(flow->onClickTalk());
    runTo(State::ReturnGroup);
    runTo(State::PlayerCommand);
    EXPECT_EQ(player().ID(), 103);
    ASSERT_TRUE(flow->onClickTalk());
    runTo(State::ResultLose);
}

// Two parties of the same speed draw lots, and have their MP by the lot that counts.
TEST_F(Flows, DecideOnceWhoMovesFirstInTheArena) {
    auto reply = entry({{101}}, {101});
    // With equal speed the order is left to the random numbers, which the seed below fixes for
    // each round.
    reply.enemies[0]->agi = reply.parties[0]->devils[0]->agi;
    std::set<bool> seen;
    for (int seed = 1; seed <= 9; ++seed) {
        start(reply, {.type = Argument::Pvp});
        battle().random.srand(seed);
        Control control(battle(), show, *this, *this);
        bool hasStarted = false;
        // Either side may start, so runTo with its single state won't do. The listener stops the
        // loop at whichever of the two comes first.
        control.onState([&](State state) { hasStarted |= state == State::PlayerStart || state == State::EnemyStart; });
        control.start();
        while (!hasStarted) control.step();
        const auto& consts = battle().consts;
        const bool isFirst = battle().data.Wave.IsPlayerAntecedent;
        seen.insert(isFirst);
        // The MP must agree with the order that the wave has recorded. If they came from a draw of
        // their own, some seeds would give the first mover the MP of the second.
        EXPECT_EQ(player().MP(), isFirst ? consts.pvp_mp_first : consts.pvp_mp_second) << seed;
        EXPECT_EQ(enemy().MP(), isFirst ? consts.pvp_mp_second : consts.pvp_mp_first) << seed;
    }
    // Both orders have to turn up among the nine seeds, or one half of the expectations above
    // would never have been tried.
    EXPECT_EQ(seen.size(), 2u);
}

// Also when the wave before has ended by a talk, right after the unit's wounds had closed.
TEST_F(Flows, AnnounceAStolenFirstMove) {
    auto reply = entry({{101}}, {102});
    reply.parties[0]->summoner = std::make_shared<Http::Summoner::SCSummoner>();
    // All forty entries hold the same skill, yet the message is expected to name it once.
    reply.parties[0]->summoner->skl = Http::Array<int>(std::vector<int>(40, 530));
    reply.wave_max = 2;
    reply.talk = talker(reply, TALK_START_TYPE_NORMAL);
    talk = std::make_shared<BattleTalkResponse>();
    talk->result = int(TalkResult::Success);
    next = std::make_shared<BattleNextResponse>(entry({}, {102}));
    next->wave = next->wave_max = 2;
    // By speed alone this enemy would begin, with 9999 against the player's 999. That the player
    // still moves first must come from the summoner's skill.
    next->enemies.entries().front()->agi = 9999;
    begin(reply);
    player().Conditions.add({Status::Redia, 3});
    spendIcon();
    runTo(State::PlayerCommand);
    EXPECT_THAT(road, testing::Contains(State::PlayerBeforeAction));
    std::vector<int> shown;
    // Listening starts only after the first wave is under way, so what was announced at its
    // beginning isn't counted.
    battle().events.AddListener<EventSummonerMessage>(&shown, [&](EventSummonerMessage& event) {
        for (const SummonerSkill* skill : event.skills) shown.push_back(skill->id);
    });
    // The only enemy joins, which ends the wave without a blow and brings the fast enemy of the
    // second.
    ASSERT_TRUE(flow->onClickTalk());
    runTo(State::PlayerStart);
    EXPECT_TRUE(battle().data.Wave.IsPlayerAntecedent);
    EXPECT_THAT(shown, ElementsAre(530));
}

TEST_F(Flows, DrawNoTargetForAUnitThatPasses) {
    begin(entry({{101}}, {102, 103, 104}));
    passes = flow->isAuto = true;
    battle().random.srand(5);
    runTo(State::PlayerAction);
    // A fresh generator with the same seed gives its first number here. The two agree only if the
    // way to PlayerAction has drawn nothing, and a target chosen for the pass would have used up
    // one.
    EXPECT_EQ(battle().random.rand(), Common::RandomWELL(5).rand());
}

TEST_F(Flows, LetAComputerPlayerChooseAChainOnceAndTheNextPartyComeWhenItFells) {
    auto reply = entry({{101}, {103}}, {102}, {365});
    begin(reply);
    player().IsTutorial = enemy().IsTutorial = true;  // every hit lands
    enemySkill = 365;
    spendIcon();
    runTo(State::EnemyAction);
    // The unit is weakened only when the enemy's action has begun, so that it is this chain that
    // fells it and calls for the other party.
    leaveWith(player(), 1);
    runTo(State::ReturnGroup);
    runTo(State::PlayerCommand);
    EXPECT_EQ(choices, 2) << "once for each turn";
    EXPECT_EQ(player().ID(), 103);
    EXPECT_TRUE(isWanted());
    EXPECT_EQ(battle().data.Player.SmnChange, 3);
}

TEST_F(Flows, CountAilmentsOnceInATurn) {
    begin(entry({{101, 103}}, {102}, {301}));
    // The button takes the place of the skill in the unit's list and not its number, so the place
    // is looked up first.
    const int slot = int(std::ranges::find(flow->askedUnit()->skills().raw, battle().master.findSkill(301)) -
                         flow->askedUnit()->skills().raw.begin());
    ModelDevil& unit = *flow->askedUnit();
    unit.incMP(99);
    unit.Conditions.add({Status::Curse});
    for (int i = 0; i < 5; ++i) {
        ASSERT_TRUE(flow->onClickButtonSkill(slot));
        runTo(State::TargetSelectPlayer);
        // A touch without a target accepts the one proposed. The skill then plays, and the unit is
        // asked again, so several skills can follow each other in the loop.
        flow->onTouch(nullptr);
        runTo(State::PlayerCommand);
    }
    EXPECT_EQ(unit.Conditions.find(Status::Curse)->value, 0);
}

// The player's unit wears stones that give it MP and a barrier.
TEST_F(Flows, GiveAUnitWhatIsItsOwnWhenItsTurnComes) {
    auto reply = entry({{101}}, {102}, {434});
    auto stone = std::make_shared<Http::Magatama::SCMagatama>();
    // The first effect adds 2 MP whenever the unit regains some. The second is what puts up the
    // barrier.
    for (const auto& [type, value] :
         {std::pair{MAGATAMA_EFFECT_MP_NATURAL_RECOVERTY, 2}, std::pair{MAGATAMA_EFFECT_ABNORMALITY_INVALID, 3}})
        stone->effs.entries().push_back(
            std::make_shared<Http::Magatama::SCMagatamaEffect>(Http::Magatama::SCMagatamaEffect{type, value}));
    reply.parties[0]->devils[0]->mgtms.entries().push_back(stone);
    enemySkill = 363;  // hurts nobody
    begin(reply);
    EXPECT_EQ(player().MP(), player().MPMax());
    // The 2 at the end is the stone's. The amount is reported in full, although MPMax leaves no
    // room for it.
    EXPECT_EQ(show.regainedMP, 3 + 1 + 2) << "and it is told of it, though it has no use for it now";
    EXPECT_TRUE(player().has(Status::Barrier)) << "in the first turn of a wave";
    // The barrier is taken away so that the last expectation can tell whether a second turn would
    // bring it back, which it must not.
    player().Conditions.remove(Status::Barrier);
    player().Conditions.add({Status::Redia, 3});
    spendIcon();
    leaveWith(player(), 100);
    // With MP at 0 on both sides, what each unit has afterwards is exactly what it has regained.
    for (ModelDevil* unit : {&player(), &enemy()}) unit->SetInitMP(0);
    // Redia heals 15 percent of the maximum, rounded down: an HPMax of 230 gives 34.
    const int healed = player().HPMax() * 15 / 100;
    runTo(State::PlayerCommand);
    EXPECT_EQ(player().HP(), 100 + healed);
    EXPECT_EQ(player().MP(), 3 + 1 + 2);
    EXPECT_EQ(enemy().MP(), 3 + 1 + 3) << "and what its skill gives";
    EXPECT_FALSE(player().has(Status::Barrier));
}

TEST_F(Flows, EndBuffsAfterTheTurnOfTheOtherSide) {
    begin(entry({{101}}, {102}));
    enemySkill = 363;
    std::vector<std::pair<State, Text>> ended;
    battle().events.AddListener<EventBattleInfo>(&ended, [&](EventBattleInfo& event) {
        // The state is noted together with the text, so a buff that ends in the right order but in
        // the turn of the wrong side is still caught.
        for (const Text& text : event.texts)
            if (text.key == "battle_buff_reset") ended.emplace_back(flow->state(), text);
    });
    // Both units get a buff of each kind, since the rule has to hold for the side that acts and
    // for the one that waits.
    for (ModelDevil* unit : {&player(), &enemy()}) {
        unit->buff[Atk].inc(1, 1, true);
        unit->buff[Vit].inc(-1, 1, false);
    }
    spendIcon();
    runTo(State::PlayerCommand);
    EXPECT_THAT(ended, ElementsAre(std::pair{State::PlayerSelect, buffReset(Vit, true)},
                                   std::pair{State::PlayerSelect, buffReset(Vit, false)},
                                   std::pair{State::EnemySelect, buffReset(Atk, false)},
                                   std::pair{State::EnemySelect, buffReset(Atk, true)}));
}

TEST_F(Flows, LeaveOutTheSkillsOfWhoeverHasFallen) {
    begin(entry({{101, 103}}, {102}, {450}));
    EXPECT_TRUE(battle().data.IsSpSkill()) << "each has one that fires by itself";
    // This unit falls while its own skill is still to come. Without a button pressed, the flow has
    // to play what is left and return to a living unit's command instead of waiting for the fallen
    // one.
    leaveWith(player(1), 0);
    runTo(State::PlayerCommand);
    EXPECT_TRUE(isWanted());
}

TEST_F(Flows, LetSummonersWhoAreNotThereHelpNowAndThen) {
    auto reply = entry({{101}}, {102});
    reply.parties[0]->summoner = std::make_shared<Http::Summoner::SCSummoner>();
    // The player's summoner has number 1 and is in the list of helpers too, but only 2 and 4, who
    // aren't there, may appear.
    reply.parties[0]->summoner->id = 1;
    for (const int id : {1, 2, 4}) {
        auto support = std::make_shared<SCSummonerSupport>();
        support->id = id;
        support->skl_support = Http::Array<int>{541};
        reply.smn_skl_support_list.entries().push_back(support);
    }
    // The enemy's skill hurts nobody, so both sides last for the hundred turns over which the
    // helpers are counted.
    enemySkill = 363;
    begin(reply);
    // The pass is tried before each step and refused while no command is wanted, so the loop needs
    // no state to wait for.
    while (battle().Turn() < 100)
        if (!flow->onClickButtonPass()) flow->step();
    EXPECT_THAT(std::set(show.supporters.begin(), show.supporters.end()), ElementsAre(2, 4));
    // In one turn out of eight: two of the four are there to be drawn, with a chance of a quarter.
    EXPECT_NEAR(double(show.supporters.size()), 12, 8);
    // Each helper's skill has to run to its end once: as many ends as helpers means that none was
    // cut short or played twice.
    EXPECT_EQ(std::ranges::count(road, State::SpecialSkillEnd), long(show.supporters.size()));
}

TEST_F(Flows, TellTheOtherPartsOfTheBattle) {
    std::vector<std::string_view> banners;
    begin(entry({{101}}, {102}));
    battle().events.AddListener<EventPlayAction>(&banners, [&](auto& event) { banners.push_back(event.message.key); });
    enemy().Conditions.add({Status::Charm});
    spendIcon();
    battle().random.srand(2);  // with which the charm lasts
    // The event is a question: whoever listens writes the present state of the battle into it. The
    // last command was the second pass of spendIcon.
    EventGetBattleInfo present;
    EXPECT_TRUE(battle().events.Trigger(present));
    EXPECT_EQ(present.commandType, CommandType::Pass);
    runTo(State::EnemyAction);
    EXPECT_THAT(banners, testing::Contains("battle_condition_charmed"));
}

TEST_F(Flows, TakeCommandsOnlyWhenTheyAreWanted) {
    auto reply = entry({{101}, {103}}, {102});
    auto item = std::make_shared<Http::Item::SCBattleItem>();
    item->id = 3;
    item->num = 1;
    reply.item.entries().push_back(item);
    begin(reply);
    // A command is wanted here, so the refusal can only come from the missing item.
    EXPECT_FALSE(flow->OnItemUse(1)) << "the party has none";
    spendIcon();
    // The second pass has been accepted, so all other commands are refused at once, before the
    // flow has taken a step. As each returns false, the chain goes on to the last of them.
    EXPECT_FALSE(flow->OnItemUse(3) || flow->Withdraw() || flow->onClickChange() || flow->onClickButtonAttack());
    runTo(State::EnemyStart);
    EXPECT_FALSE(flow->OnItemUse(3) || flow->Withdraw() || flow->onClickTalk());
    runTo(State::PlayerCommand);
    // The same call that was refused twice above is accepted once the player is asked again.
    EXPECT_TRUE(flow->Withdraw());
    runTo(State::Term);
    EXPECT_EQ(battle().model.Result, Model::WITHDRAW);
}

TEST_F(Flows, LetThePartiesChangePlacesAgainAfterAContinue) {
    auto reply = entry({{101}, {103}}, {102});
    reply.is_continue = true;
    begin(reply);
    ASSERT_TRUE(flow->onClickChange());
    runTo(State::PlayerCommand);
    EXPECT_EQ(player().ID(), 103);
    EXPECT_FALSE(flow->isChangeEnabled()) << "once by choice";
    // Both parties have to fall. With one of them left, the flow would send it into the battle and
    // not offer to continue.
    for (const auto& party : battle().model.PlayerGroups())
        for (ModelDevil* unit : *party) leaveWith(*unit, 0);
    ASSERT_TRUE(flow->onClickButtonPass());
    // The Show accepts each offer to continue, so the battle goes on by itself from here, and the
    // change already used in it becomes possible again.
    runTo(State::Continue);
    runTo(State::PlayerCommand);
    EXPECT_TRUE(isWanted() && flow->isChangeEnabled());
}

TEST_F(Flows, LetOtherPlayersFellAGatekeeperWithMoreDamageThanFitsIntoIt) {
    auto reply = entry({{101}}, {102});
    reply.enemies.entries().front()->enemy_type = ENEMY_TYPE_GATE_KEEPER;
    Argument argument;
    argument.type = Argument::Dungeon;
    argument.dungeonBattleType = Argument::GateKeeper;
    support->users.entries().push_back(std::make_shared<SCGateKeeperSupport>());
    // This is 6442450944, more than 32 bits can hold. Cut down to an int it would be -2147483648,
    // and the gatekeeper would not fall.
    support->damage = int64_t(3) << 31;
    begin(reply, argument);
    // Seven HP are gone before the others help. The battle must report just these as its damage,
    // without what the friends have added.
    leaveWith(enemy(), enemy().HP() - 7);
    spendIcon();
    runTo(State::CooperativeDamageAction);
    runTo(State::Term);
    EXPECT_EQ(battle().model.Result, Model::WIN);
    EXPECT_EQ(battle().model.GateKeeperDamage, 7);
    EXPECT_EQ(show.coopDamage, support->damage) << "is what players see";
}

TEST_F(Flows, StandStillOnceTheyHaveCalledForTheTitle) {
    auto reply = entry({{101}}, {102}, {103});
    reply.wave_max = 2;
    reply.talk = talker(reply, TALK_START_TYPE_NORMAL);
    const auto endsIn = [&](State last) {
        // The steps go on well after the title has been called for, to show that the flow doesn't
        // move on or start anew.
        for (int i = 0; i < 99; ++i) flow->step();
        // The flag is cleared while it is read, so each case has to call for the title itself.
        EXPECT_TRUE(std::exchange(isAtTitle, false));
        EXPECT_EQ(flow->nameOf(flow->state()), flow->nameOf(last));
    };
    begin(reply);
    // The code now differs from the one for a full party. That one leads back to the player's
    // command, this one to the title.
    talkRefusal = 1;
    ASSERT_TRUE(flow->onClickTalk());
    endsIn(State::Talk);

    for (const State last : {State::ConnectNextWave, State::AssistSendAction}) {
        begin(reply);
        player().incMP(99);
        player().IsTutorial = true;
        leaveWith(enemy(), 1);
        ASSERT_TRUE(flow->onClickButtonAttack());
        endsIn(last);
        // This takes effect in the second round, where there is somebody to send help to. The flow
        // then stops at that request, which gets an empty answer, before it comes to the next
        // wave.
        reply.assist_target = std::make_shared<Http::User::SCUser>();
        reply.assist_target->usr_id = 7;
    }
}

TEST_F(Flows, TeachOneThingAfterTheOther) {
    using namespace Server::Define::Tutorial;
    auto reply = entry({{101}}, {102});
    // The order here differs from the order of the lessons below: the flow picks each one when its
    // occasion comes. Those for the arena and for drained hits find none in this battle and are
    // never shown.
    for (const int id : {INGAME_BATTLE_MP, INGAME_BATTLE_ITEM_USE, INGAME_DEVIL_ANALYSE, INGAME_ARENA_BATTLE,
                         INGAME_DEVIL_ANALYSE_PHYSICAL, INGAME_DEVIL_ANALYSE_DRAIN}) {
        const auto tutorial = std::make_shared<Http::Tutorial::SCInGameTutorial>();
        tutorial->id = id;
        reply.igts.entries().push_back(tutorial);
    }
    begin(reply);
    enemy().Conditions.add({Status::RepelPhys, 1});
    runTo(State::PlayerAction);  // the tutorial has pressed the button
    // Damage is limited so that the enemy keeps one HP: with 300 left, -9999 becomes -299.
    EXPECT_EQ(battle().tutorial(-9999, enemy()), 1 - enemy().HP()) << "the player shall look at the enemy again";
    for (int i = 0; i < 3; ++i) {
        runTo(State::PlayerCommand);
        // A lesson takes three frames for each page, so nine steps leave time for it before the
        // button is tried.
        for (int step = 0; step < 9; ++step) flow->step();
        ASSERT_TRUE(flow->onClickButtonPass()) << "nobody has pressed a button this time";
    }
    EXPECT_THAT(show.lessons,
                ElementsAre(INGAME_DEVIL_ANALYSE * 10 + 1, INGAME_DEVIL_ANALYSE_PHYSICAL * 10 + 1,
                            INGAME_DEVIL_ANALYSE * 10 + 2, INGAME_BATTLE_ITEM_USE * 10 + 1, INGAME_BATTLE_MP * 10 + 1));
    // The limit on damage goes with the last lesson, or the enemy could never be beaten.
    EXPECT_FALSE(battle().tutorial);
}

TEST_F(Flows, TeachAboutHitsThatComeBackAndThoseOfFriends) {
    using namespace Server::Define::Tutorial;
    const auto lesson = [](int id) { return std::make_shared<Http::Tutorial::SCInGameTutorial>(id, ""); };
    auto reply = entry({{101}}, {102});
    // The player's blow is thrown back and then does nothing to the player either, as the unit
    // avoids physical hits. That is the occasion for the lesson, and the poison that hurts
    // afterwards must not hide it.
    reply.parties[0]->devils[0]->av = Game::Attribute::Phy;
    reply.igts = {lesson(INGAME_DEVIL_ANALYSE_AVOID)};
    enemySkill = 363;  // which hits nobody
    begin(reply);
    enemy().Conditions.add({Status::RepelPhys, 1});
    player().Conditions.add({Status::Poison});  // which hurts after it
    ASSERT_TRUE(flow->onClickButtonAttack());
    runTo(State::PlayerCommand);
    // The list is emptied while it is compared, so the second half starts without the first
    // lesson.
    EXPECT_THAT(std::exchange(show.lessons, {}), ElementsAre(INGAME_DEVIL_ANALYSE_AVOID * 10 + 1));

    const auto assist = std::make_shared<SCAssist>();
    assist->skill = 113;
    // The friend's devil is a copy, which keeps the common record as it is.
    assist->card = std::make_shared<Http::Devil::SCDevil>(*Common::Context::FindDevil(103));
    reply.assist_queue = {assist};
    reply.wave = reply.wave_max = 2;
    reply.enemies[0]->av = Game::Attribute::Elec;
    // Both lessons are on offer, but only the one about the avoided hit may show when the friend's
    // skill meets an enemy that avoids it.
    reply.igts = {lesson(INGAME_BATTLE_ASSIST), lesson(INGAME_DEVIL_ANALYSE_AVOID)};
    begin(reply);
    flow->step();
    EXPECT_THAT(show.lessons, ElementsAre(INGAME_DEVIL_ANALYSE_AVOID * 10 + 1));
}

TEST_F(Flows, TryOnceToTeachWhatCannotBeTold) {
    using namespace Server::Define::Tutorial;
    auto reply = entry({{101}}, {102});
    reply.igts = {std::make_shared<Http::Tutorial::SCInGameTutorial>(INGAME_DEVIL_ANALYSE, "")};
    // This lesson comes from the session and the one above from the reply. Both follow the rule
    // that a failed attempt isn't repeated in the same battle.
    session.igt_list = {DUNGEON_GATEKEEPER_BATTLE};
    show.canTell = false;
    begin(reply, {.type = Argument::Dungeon, .dungeonBattleType = Argument::GateKeeper});
    // Four more turns give the flow occasions to try again. Each one must also leave the buttons
    // to the player, since a lesson that wasn't told may not press any.
    for (int i = 0; i < 4; ++i) {
        for (int step = 0; step < 9; ++step) flow->step();
        ASSERT_TRUE(flow->onClickButtonPass()) << "nobody has pressed a button";
        runTo(State::PlayerCommand);
    }
    EXPECT_THAT(show.lessons, ElementsAre(INGAME_DEVIL_ANALYSE * 10 + 1, DUNGEON_GATEKEEPER_BATTLE * 10 + 1));
    // The untold lesson stays in the session's list for a later battle. The exchange also empties
    // the list once it has been checked.
    EXPECT_THAT(std::exchange(session.igt_list, {}), ElementsAre(DUNGEON_GATEKEEPER_BATTLE)) << "it comes again";
}

TEST_F(Flows, TeachAimingWhenASecondEnemyLives) {
    using Server::Define::Tutorial::INGAME_BATTLE_TARGET;
    auto reply = entry({{101}}, {102, 103});
    reply.igts = {std::make_shared<Http::Tutorial::SCInGameTutorial>(INGAME_BATTLE_TARGET, "")};
    // The dead enemy comes first, because lessons are not cleared in between: the count is 0 after
    // that battle and 1 after the one with 100 HP.
    for (const int hp : {0, 100}) {
        reply.enemies[1]->hp = hp;
        begin(reply);
        EXPECT_EQ(show.lessons.size(), size_t(hp > 0));
    }
}

TEST_F(Flows, LetEveryHitLandWhileALessonPlays) {
    using Server::Define::Tutorial::INGAME_BATTLE_ASSIST;
    auto reply = entry({{101}}, {102});
    // Speed and luck this high make the enemy dodge some of a hundred attacks, which the second
    // count needs.
    reply.enemies[0]->agi = reply.enemies[0]->luk = 9999;
    reply.igts = {std::make_shared<Http::Tutorial::SCInGameTutorial>(INGAME_BATTLE_ASSIST, "")};
    begin(reply);
    const auto misses = [&] {
        int number = 0;
        for (int i = 0; i < 100; ++i) {
            resolve(player(), 0);
            number += action().isAnySetResult(ActionResultType::Duck);
        }
        return number;
    };
    EXPECT_EQ(misses(), 0) << "until a friend has helped";
    // With the lesson marked as finished, the same attacks against the same enemy are left to
    // chance again.
    battle().model.FinishIngameTutorialData(INGAME_BATTLE_ASSIST);
    EXPECT_GT(misses(), 0);
}

TEST_F(Flows, TellAStoryWhenAllOfItIsThere) {
    struct Player : StoryPlayer {
        explicit Player(std::vector<int>& groups) : groups(groups) {}
        int RequestResources(int index) override {
            // A group may be asked for only when the one before is loaded, that is, when its three
            // waits are used up.
            EXPECT_EQ(steps, 0) << "a group before the last one has come";
            groups.push_back(index);
            steps = 3;
            // The answer is the group to ask for next, and -1 ends the chain: 0 gives 5, 5 gives
            // 10, and 10 gives -1.
            return index < 10 ? index + 5 : -1;
        }
        // Each question uses up one wait, so it is true three times after a request and then stays
        // false. The first comparison keeps the count from falling below 0.
        bool isLoading() const override { return steps > 0 && steps-- > 0; }
        engine::Routine Play() override {
            EXPECT_EQ(steps, 0) << "told too early";
            co_await engine::nextFrame;
        }
        std::vector<int>& groups;
        mutable int steps = 0;
    };
    for (const bool isKnown : {false, true}) {
        auto reply = entry({{101}}, {102});
        reply.drama_after = "after";
        reply.is_read_after = isKnown;
        std::vector<int> groups;
        show.player = std::make_unique<Player>(groups);
        // The states of the round before would otherwise be counted again at the end.
        road.clear();
        begin(reply);
        player().IsTutorial = true;
        leaveWith(enemy(), 1);
        ASSERT_TRUE(flow->onClickButtonAttack());
        runTo(State::Term);
        // A story that was read before is neither loaded nor told, so no group is asked for and
        // DramaProc doesn't occur.
        EXPECT_EQ(groups, isKnown ? std::vector<int>() : std::vector<int>({0, 5, 10}));
        EXPECT_EQ(std::ranges::count(road, State::DramaProc), !isKnown);
    }
}

TEST_F(Flows, SkipToTheLastWave) {
    auto reply = entry({{101}}, {102});
    reply.wave_max = 2;
    next = std::make_shared<BattleNextResponse>(entry({}, {103}));
    next->wave = next->wave_max = 2;
    begin(reply);
    // No command is given after this, so the flow has to finish the first wave, fetch the second
    // and reach the end by itself.
    flow->skip();
    runTo(State::Term);
    EXPECT_EQ(battle().model.wave().wave, 2);
}

// Nothing piles up in a battle that doesn't end.
TEST_F(Flows, NeedNoMoreMemoryTheLongerTheyLast) {
    begin(entry({{101}}, {102}));
    size_t first = 0;
    // The room for the notes is taken in advance, so that the growing list of states isn't
    // mistaken for memory kept by the battle.
    road.reserve(10000);
    while (battle().Turn() < 100) {
        // Both sides are healed before each pass, so neither falls in the hundred turns.
        for (ModelDevil* unit : {&player(), &enemy()}) unit->incHP(unit->HPMax());
        while (!flow->onClickButtonPass()) flow->step();
        // The mark is set in the second turn, when what the first one needs once has been
        // allocated. The check for 0 keeps a later pass of the same turn from moving it.
        if (battle().Turn() == 2 && first == 0) first = heapInUse();
    }
    EXPECT_LE(heapInUse(), first);
}

// Blows come true one by one, whoever takes them.
TEST_F(Flows, HandOutTheBlowsOfAnAction) {
    start({101}, {102, 103}, {}, {102, 103});
    player().Conditions.add({Status::Poison});
    player().IsTutorial = true;
    player().incMP(99);
    const auto play = [&](int skill) {
        resolve(player(), skill);
        std::vector<Blow::Kind> kinds;
        Blows blows(action());
        // Asking what comes must change nothing, and only next carries a blow out. The player's HP
        // is therefore read after each next and compared once coming has been asked.
        for (int hp = player().HP(); const auto kind = blows.coming(); hp = player().HP()) {
            EXPECT_EQ(player().HP(), hp) << "before it was taken";
            kinds.push_back(*kind);
            blows.next();
        }
        return kinds;
    };
    resolve(player(), 103);
    Blows blows(action());
    const int first = enemy(0).HP(), second = enemy(1).HP();
    // The skill hits both enemies, but its effects are handed out singly: after one step only the
    // first has lost HP, after two the second as well.
    blows.next();
    EXPECT_LT(enemy(0).HP(), first);
    EXPECT_EQ(enemy(1).HP(), second);
    blows.next();
    EXPECT_LT(enemy(1).HP(), second);
    EXPECT_THAT(play(102), ElementsAre(Blow::Hit, Blow::Ailment, Blow::SelfDamage));
    enemy().Conditions.add({Status::RepelPhys, 1});
    const int hp = player().HP();
    // The hit on the enemy comes first, then its return, then the poison. The order matters to
    // whoever shows them, as each is carried out when it is taken.
    EXPECT_THAT(play(0), ElementsAre(Blow::Hit, Blow::Repel, Blow::Ailment));
    EXPECT_LT(player().HP(), hp);
    // The shield was good for one hit and is gone once the blows have been taken.
    EXPECT_FALSE(enemy().has(Status::RepelPhys));
}

TEST_F(Flows, ThrowBackWhatWasCharged) {
    const auto thrownBack = [&](int skill, int charge) {
        // Each call starts a new battle, so neither a shield already used nor lost HP carries
        // over, and the results can be compared.
        start({101}, {102}, {}, {103});
        player().IsTutorial = true;
        player().incMP(99);
        enemy().Conditions.add({Status::RepelPhys, 1});
        // The charge is a percentage on top: if 40 come back without it, 50 makes them 60.
        if (charge > 0) player().Conditions.add({Status::ChargePhys, int16_t(charge)});
        std::vector<std::string_view> told;
        battle().events.AddListener<EventBattleInfo>(&told, [&](EventBattleInfo& event) {
            for (const Text& text : event.texts) told.push_back(text.key);
        });
        resolve(player(), skill);
        const int hp = player().HP();
        Blows blows(action());
        while (const auto blow = blows.next()) blow->effect.ShowDmgPopupInfo();  // as the stage does with its number
        EXPECT_FALSE(player().has(Status::ChargePhys));
        // Each status that ends is told once, so an uncharged blow tells of the shield alone.
        EXPECT_EQ(std::ranges::count(told, "battle_removal_status"), charge > 0 ? 2 : 1)
            << "the shield, and the charge";
        return hp - player().HP();
    };
    // The tolerance of 1 allows for rounding to whole HP.
    EXPECT_NEAR(thrownBack(0, 50), thrownBack(0, 0) * 1.5, 1);
    EXPECT_EQ(thrownBack(103, 50), thrownBack(103, 0)) << "one for several is spent by the first of its hits";
}

}  // namespace

}  // namespace Ashgrove::Scenes::Battle
