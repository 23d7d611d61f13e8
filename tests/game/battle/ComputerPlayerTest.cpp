/*
 * Checks what the computer chooses for a unit, without carrying it out. The choose helper prepares
 * the shared action, calls one method of ComputerPlayer on it and turns the command and its
 * targets into a short text for the tests to compare. Enemies go by the priorities in their
 * record, where chance plays a part, so habits counts many choices. For the player's side,
 * setRules writes a table of points into the master data, which has to happen before start. The
 * last test covers the automatic mode, its stored setting and the screen that it keeps on.
 */
#include "game/battle/ai/ComputerPlayer.h"

#include <map>

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "game/battle/ai/AutoMode.h"
#include "game/http/define/Game.h"
#include "tests/game/battle/BattleFixture.h"
#include "tests/support/TemporaryFolder.h"

namespace Ashgrove::Scenes::Battle {

namespace {

using namespace Server::Define::Game;
using Http::Battle::SCDevilEnemy;
using testing::ElementsAre;

class ComputerPlayers : public BattleFixture {
protected:
    using Choose = void (ComputerPlayer::*)(Action&);

    // The unit's command and whom it hits, such as "attack e0" or "302 p0 p1".
    std::string choose(Choose choose, ModelDevil& unit) {
        // One action serves all choices, so what the previous one left is cleared first. A plain
        // attack is filled in as the command to begin with, and the method called next may replace
        // it.
        action().reset();
        action().unitEffect.unit = &unit;
        action().oppositeGroup = &battle().model.GetOppGroup(unit);
        action().command.SetAttack(unit);
        (ComputerPlayer().*choose)(action());
        const auto& command = action().command;
        std::string text = command.Type == CommandType::Attack  ? "attack"
                           : command.Type == CommandType::Skill ? std::to_string(command.skill()->id)
                           : command.Type == CommandType::Pass  ? "pass"
                                                                : "not enough";
        for (const auto& target : action().targets())
            text += (target.unit->IsPlayer() ? " p" : " e") + std::to_string(target.unit->Index());
        return text;
    }
    std::string chooseForPlayer() { return choose(&ComputerPlayer::chooseForPlayer, player()); }
    std::string chooseForEnemy() { return choose(&ComputerPlayer::chooseForEnemy, enemy()); }
    // What an enemy does in many turns.
    std::map<std::string, int> habits(int turns = 200) {
        // The map sorts its keys, so tests can list the pairs in the order of their text, "111 p0"
        // before "attack p0". Choosing spends neither HP nor MP, hence the turns all meet the same
        // situation.
        std::map<std::string, int> counts;
        for (int i = 0; i < turns; ++i) ++counts[chooseForEnemy()];
        return counts;
    }

    // Two enemies against two others, the first of which goes by these priorities.
    void startEnemy(int kind, const std::function<void(SCDevilEnemy&)>& edit) {
        Http::Battle::BattleEntryResponse reply;
        auto party = std::make_shared<Http::Battle::SCParty>();
        for (const int player : {104, 103})
            party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(player));
        reply.parties.entries().push_back(party);
        for (const int enemy : {kind, 102}) reply.enemies.entries().push_back(devil<SCDevilEnemy>(enemy));
        // Six zeros first, so that no skill has a priority unless edit gives it one, and so that
        // edit can write to a slot by its index. The edit has to come before start, which builds
        // the battle from this reply.
        reply.enemies[0]->skl_pr = Http::Array<int16_t>({0, 0, 0, 0, 0, 0});
        edit(*reply.enemies[0]);
        start(reply);
    }
};

TEST_F(ComputerPlayers, GoByTheirPriorities) {
    startEnemy(101, [](SCDevilEnemy&) {});
    EXPECT_EQ(habits().size(), 2u) << "without any they attack";
    EXPECT_GT(habits()["attack p0"], 50);

    startEnemy(101, [](SCDevilEnemy& record) {  // the lowest HP
        record.tgt_type = AI_TARGET_TYPE_HP_LOWER;
        record.atk_pr = AI_SKILL_PRIORITY_MIDDLE;
        record.skl_pr = Http::Array<int16_t>({AI_SKILL_PRIORITY_LOW});
    });
    // The limits lie around 250 of 1000, one choice in four, and leave room for chance. The fixed
    // target type keeps the two players from splitting the counts.
    auto counts = habits(1000);
    EXPECT_THAT(counts, ElementsAre(testing::Pair("111 p0", testing::AllOf(testing::Gt(180), testing::Lt(320))),
                                    testing::Pair("attack p0", testing::_)));

    startEnemy(101, [](SCDevilEnemy& record) {
        record.tgt_type = AI_TARGET_TYPE_HP_LOWER;
        // Attack and the second skill weigh the same, so each is expected about 500 times in 1000.
        // The first skill has only an exceptional priority, which waits until the enemy has lost
        // some HP.
        record.atk_pr = AI_SKILL_PRIORITY_MUST;
        record.skl_exp = Http::Array<int16_t>({AI_SKILL_STATE_HP_100_UNDER, AI_SKILL_STATE_NONE});
        record.skl_exp_pr = Http::Array<int16_t>({AI_SKILL_PRIORITY_2_TIMES});
        record.skl_pr = Http::Array<int16_t>({0, AI_SKILL_PRIORITY_MUST});
    });
    counts = habits(1000);
    EXPECT_THAT(counts, ElementsAre(testing::Pair("101 p0", testing::AllOf(testing::Gt(420), testing::Lt(580))),
                                    testing::Pair("attack p0", testing::_)));
    enemy().incHP(-1);
    EXPECT_THAT(habits(20), ElementsAre(testing::Pair("111 p0", 20))) << "what is exceptional comes first";
    // Choosing writes nothing to this log, so the test does it by hand. With 111 as the last deed
    // it is left out of 200 choices, and an attack logged after it makes it available again.
    enemy().Log.DoSkill(111);
    EXPECT_EQ(habits().count("111 p0"), 0u);
    enemy().Log.DoAttack();
    EXPECT_EQ(chooseForEnemy(), "111 p0");
    enemy().incMP(-99);
    enemy().Conditions.add({Status::Close});
    EXPECT_EQ(chooseForEnemy(), "attack p0");
}

TEST_F(ComputerPlayers, AreCarefulWhenTheirRecordSaysSo) {
    const auto prefers = [](int slot, int type) {
        return [=](SCDevilEnemy& record) {
            record.ai_type = int16_t(type);
            record.tgt_type = AI_TARGET_TYPE_HP_LOWER;
            record.skl_pr.entries()[size_t(slot)] = AI_SKILL_PRIORITY_MUST;
        };
    };
    startEnemy(103, prefers(1, AI_TYPE_AI_MEDIUM));
    EXPECT_EQ(chooseForEnemy(), "322 e0 e1");
    enemy(1).buff[Vit].inc(1, 3, false);
    EXPECT_EQ(chooseForEnemy(), "attack p0") << "somebody has the buff";
    startEnemy(103, prefers(1, AI_TYPE_NORMAL));
    enemy(1).buff[Vit].inc(1, 3, false);
    EXPECT_EQ(chooseForEnemy(), "322 e0 e1");

    startEnemy(112, prefers(1, AI_TYPE_AI_MEDIUM));
    EXPECT_THAT(chooseForEnemy(), testing::StartsWith("354 e"));
    // 354 is the skill that the point tables further down find for repelling physical blows, while
    // the shield here repels magic. So a shield of another sort is enough to hold it back.
    enemy(1).Conditions.add({Status::RepelMagic, 1});
    EXPECT_EQ(chooseForEnemy(), "attack p0") << "somebody has a shield";

    startEnemy(114, prefers(2, AI_TYPE_AI_MEDIUM));
    EXPECT_EQ(chooseForEnemy(), "352 e0");
    enemy().Conditions.add({Status::ChargeMagic, 125});
    EXPECT_EQ(chooseForEnemy(), "attack p0") << "no priority for the skills that use the charge, and none for another";

    // Nobody is hurt, then somebody is.
    startEnemy(104, prefers(1, AI_TYPE_NORMAL));
    // Even AI_SKILL_PRIORITY_MUST doesn't make the enemy heal while all have their full HP, and
    // this holds for the normal type too.
    EXPECT_EQ(chooseForEnemy(), "attack p0");
    enemy(1).incHP(-100);
    EXPECT_EQ(chooseForEnemy(), "301 e1");
}

TEST_F(ComputerPlayers, TurnAgainstTheirOwnSideWhenCharmed) {
    start({103, 104}, {103, 104});
    player(0).Conditions.add({Status::Charm});
    for (int i = 0; i < 20; ++i)
        EXPECT_THAT(choose(&ComputerPlayer::chooseForCharmed, player()), testing::StartsWith("attack p"));
    enemy(0).Conditions.add({Status::Bind});
    EXPECT_EQ(choose(&ComputerPlayer::chooseForCharmed, enemy()), "not enough");
}

class PointSimulations : public ComputerPlayers {
protected:
    // Rules of the table for most kinds of devils: condition, reference, operator, value.
    static void setRules(std::initializer_list<std::array<int, 4>> rules, int aiType = 0) {
        std::string set;
        for (const auto& [condition, reference, operation, value] : rules)
            set += (set.empty() ? "" : ",") + ("{\"condition\":" + std::to_string(condition)) +
                   ",\"ref_\":" + std::to_string(reference) + ",\"calc_op\":" + std::to_string(operation) +
                   ",\"value\":" + std::to_string(value) + "}";
        // Takes the real table, cuts off its closing brace and writes ai_ptbl with a single entry
        // behind it. The result replaces data3 for whatever reads it from then on, so a test sets
        // its rules first and starts the battle after.
        std::string json = Packing::joinTables("content/master/data3");
        json.resize(json.rfind('}'));
        Common::Context::SetBaseData(
            "data3", json + ",\"ai_ptbl\":[{\"ai_type\":" + std::to_string(aiType) + ",\"point_set\":[" + set + "]}]}");
    }
    // Runs the set-up once more, because setRules has replaced data that outlives this suite, and
    // later suites would go on with its rules.
    static void TearDownTestSuite() { SetUpTestSuite(); }

    static constexpr int always = AIAUTO_POINT_CONDITION_NONE, add = AIAUTO_POINT_OPERATOR_ADD,
                         sub = AIAUTO_POINT_OPERATOR_SUB, mul = AIAUTO_POINT_OPERATOR_MUL;
    static constexpr std::array<int, 4> damageCounts{always, AIAUTO_POINT_REFERENCE_SINGLE_DAMAGE_RATIO, mul, 1};
};

TEST_F(PointSimulations, TakeWhatTheirTableLikes) {
    // Where no rule gives points, the choice falls back to "attack e0", which is why several cases
    // expect it. For example, 322 reaches two units and so earns nothing under a rule for single
    // targets, and nobody is below 50 percent at the start.
    struct {
        std::initializer_list<std::array<int, 4>> rules;
        const char* choice;
        const char* why;
    } const cases[] = {
        {{}, "attack e0", "nothing gives points"},
        {{damageCounts}, "101 e1", "the strongest blow, on who has the fewest HP"},
        {{damageCounts, {always, AIAUTO_POINT_REFERENCE_PARTY_DAMAGE_RATIO, sub, 90}}, "attack e1", "it costs HP"},
        {{{always, AIAUTO_POINT_REFERENCE_BUFF, add, 5}}, "322 p0 p1", "helps both"},
        {{{AIAUTO_POINT_CONDITION_TARGET_SINGLE, AIAUTO_POINT_REFERENCE_BUFF, add, 5}}, "attack e0", "not one alone"},
        {{{AIAUTO_POINT_CONDITION_TARGET_HP_LESS_50, AIAUTO_POINT_REFERENCE_SINGLE_DAMAGE_RATIO, mul, 1}},
         "attack e0",
         "all are well"},
        {{{AIAUTO_POINT_CONDITION_TARGET_MULTI, AIAUTO_POINT_REFERENCE_MP_COST, mul, 10}},
         "attack e0",
         "its price has nothing to do with whom it is for"},
    };
    for (const auto& [rules, choice, why] : cases) {
        setRules(rules);
        start({103, 104}, {106, 102});
        EXPECT_EQ(choose(&ComputerPlayer::chooseForPlayer, player(1)), choice) << why;
    }
    setRules({{always, AIAUTO_POINT_REFERENCE_BUFF, add, 5}});
    start({103}, {106});
    player().buff[Vit].inc(1, 3, true);
    EXPECT_EQ(chooseForPlayer(), "attack e0") << "it has the buff";

    // The only entry is for type 7, so the unit finds no rules at all. That ends in a pass, unlike
    // an empty set of rules, which ends in an attack.
    setRules({damageCounts}, 7);
    start({103}, {106});
    EXPECT_EQ(chooseForPlayer(), "pass") << "no table for its kind";
}

// Each number of the tables stands for one thing that a skill can do. The second unit of a side has the status.
TEST_F(PointSimulations, FindTheSkillForEverythingThatGivesPoints) {
    constexpr struct {
        int reference;
        const char* choice;
        Status ofFriend = Status::None, ofEnemy = Status::None;
    } cases[] = {
        {AIAUTO_POINT_REFERENCE_KILLED_NUM, "144 e0"},
        {AIAUTO_POINT_REFERENCE_REMOVE_POISON_NUM, "304 p1", Status::Poison},
        {AIAUTO_POINT_REFERENCE_REMOVE_BIND_NUM, "304 p1", Status::Bind},
        {AIAUTO_POINT_REFERENCE_REMOVE_CHARM_NUM, "304 p1", Status::Charm},
        {AIAUTO_POINT_REFERENCE_REMOVE_CLOSE_NUM, "304 p1", Status::Close},
        {AIAUTO_POINT_REFERENCE_REMOVE_CURSE_NUM, "304 p1", Status::Curse},
        {AIAUTO_POINT_REFERENCE_REMOVE_INFIRMITY_NUM, "304 p1", Status::Infirmity},
        {AIAUTO_POINT_REFERENCE_POISON_PROBABILITY, "201 e0", Status::None, Status::Poison},
        {AIAUTO_POINT_REFERENCE_BIND_PROBABILITY, "202 e0", Status::None, Status::Bind},
        {AIAUTO_POINT_REFERENCE_CHARM_PROBABILITY, "203 e0", Status::None, Status::Charm},
        {AIAUTO_POINT_REFERENCE_CLOSE_PROBABILITY, "204 e0", Status::None, Status::Close},
        {AIAUTO_POINT_REFERENCE_CURSE_PROBABILITY, "205 e0", Status::None, Status::Curse},
        {AIAUTO_POINT_REFERENCE_INFIRMITY_PROBABILITY, "206 e0", Status::None, Status::Infirmity},
        {AIAUTO_POINT_REFERENCE_DEBUFF, "331 e0 e1"},
        {AIAUTO_POINT_REFERENCE_PHYSICAL_CHARGE, "351 p0"},
        {AIAUTO_POINT_REFERENCE_MAGIC_CHARGE, "352 p0"},
        {AIAUTO_POINT_REFERENCE_FORCE_CRITICAL_SUCCESS, "353 p0 p1"},
        {AIAUTO_POINT_REFERENCE_REPEL_PHYSICAL_SUCCESS, "354 p0"},
        {AIAUTO_POINT_REFERENCE_REPEL_MAGIC_SUCCESS, "355 p0"},
        {AIAUTO_POINT_REFERENCE_BARRIER_SUCCESS, "356 p0 p1"},
        {AIAUTO_POINT_REFERENCE_REDIA_SUCCESS, "357 p0 p1"},
        {AIAUTO_POINT_REFERENCE_PHYSICAL_CHARGE_REMOVE, "358 e1", Status::None, Status::ChargePhys},
        {AIAUTO_POINT_REFERENCE_MAGIC_CHARGE_REMOVE, "358 e1", Status::None, Status::ChargeMagic},
        {AIAUTO_POINT_REFERENCE_FORCE_CRITICAL_REMOVE, "358 e1", Status::None, Status::ForceCritical},
        {AIAUTO_POINT_REFERENCE_REPEL_PHYSICAL_REMOVE, "358 e1", Status::None, Status::RepelPhys},
        {AIAUTO_POINT_REFERENCE_REPEL_MAGIC_REMOVE, "358 e1", Status::None, Status::RepelMagic},
        {AIAUTO_POINT_REFERENCE_BARRIER_REMOVE, "358 e1", Status::None, Status::Barrier},
        {AIAUTO_POINT_REFERENCE_REDIA_REMOVE, "358 e1", Status::None, Status::Redia},
        {AIAUTO_POINT_REFERENCE_MP_COST, "353 p0 p1"},
        {AIAUTO_POINT_REFERENCE_PARTY_DAMAGE_RATIO, "101 e0"},
    };
    for (const auto& [reference, choice, ofFriend, ofEnemy] : cases) {
        setRules({{always, reference, mul, 10}});
        // Four units of the same kind leave it to the reference to decide. The player's side gets
        // the listed skills on top of its own, such as 101, and the extra MP below keeps the price
        // from ruling any out.
        start({103, 103}, {103, 103}, {},
              {144, 201, 202, 203, 204, 205, 206, 304, 331, 351, 352, 353, 354, 355, 356, 357, 358});
        player().incMP(99);
        // The status sits on the second unit so that the target tells something. What removes it
        // has to aim there, as 304 does at p1 and 358 at e1, while 201 to 206 turn to e0, since e1
        // already has the ailment they bring.
        if (ofFriend != Status::None) player(1).Conditions.add({ofFriend, 1});
        if (ofEnemy != Status::None) enemy(1).Conditions.add({ofEnemy, 1});
        EXPECT_EQ(chooseForPlayer(), choice) << reference;
    }
}

TEST_F(PointSimulations, KnowOnlyWhatThePlayerKnows) {
    setRules({damageCounts, {always, AIAUTO_POINT_REFERENCE_DRAINED, sub, 50}});
    start({101}, {114});
    player().incHP(30 - player().HP());  // not enough for its other skill
    player().Conditions.add({Status::ChargeMagic, 125});
    // The enemy drains fire, but that hasn't been analyzed yet, so the fire skill still looks
    // best. Only after UpdateAnalyze does the rule against draining count, and the choice turns to
    // the attack.
    EXPECT_EQ(chooseForPlayer(), "111 e0");
    EXPECT_TRUE(enemy().Resist.has(Resistance::Drain, Game::Attribute::Fire)) << "a trial leaves the enemy as it is";
    enemy().Resist.UpdateAnalyze(Game::Attribute::Fire);
    EXPECT_EQ(chooseForPlayer(), "attack e0");
    EXPECT_FALSE(battle().isTrial());

    setRules({{always, AIAUTO_POINT_REFERENCE_INC_PRESS_TURN, add, 10}});
    start({103}, {106, 104}, {}, {116});
    EXPECT_EQ(chooseForPlayer(), "attack e0");
    enemy(1).Resist.UpdateAnalyze(Game::Attribute::Dark);
    EXPECT_EQ(chooseForPlayer(), "116 e1") << "a weak point gives another half turn";
}

TEST_F(PointSimulations, CountAsTheServerDoes) {
    // 36 HP from a hit, 55 from a critical one: nearly all hits are taken for critical ones.
    setRules({{always, AIAUTO_POINT_REFERENCE_KILLED_NUM, add, 9}});
    start({102}, {104, 104});
    // 42 HP lie between the 36 of a normal hit and the 55 of a critical one. The kill scores only
    // if the hit is taken for a critical one, which the aim at e1 shows.
    enemy(1).incHP(42 - enemy(1).HP());
    EXPECT_EQ(chooseForPlayer(), "attack e1");

    // What follows in a chain counts half.
    start({103}, {104, 104}, {}, {121, 365});
    for (const int place : {0, 1}) enemy(place).incHP(1 - enemy(place).HP());
    EXPECT_EQ(chooseForPlayer(), "121 e0 e1") << "20 points for both, and the first is taken";

    setRules({{AIAUTO_POINT_CONDITION_TARGET_HP_LESS_30, AIAUTO_POINT_REFERENCE_SINGLE_RECOVERY_RATIO, add, 10}});
    start({104, 103}, {106});
    // The limit works on rounded percents and includes 30. Of a maximum of 520, 161 HP are 30.96
    // percent, which rounds to 31 and is too much. 158 HP are 30.38 percent, which rounds to 30
    // and earns the points.
    player(1).incHP(161 - player(1).HP());  // 31 percent
    EXPECT_EQ(chooseForPlayer(), "attack e0");
    player(1).incHP(-3);  // 30.4 percent
    EXPECT_EQ(chooseForPlayer(), "301 p1");
}

TEST_F(PointSimulations, DontRepeatASkillForEver) {
    setRules({damageCounts});
    start({101}, {106});
    player().incHP(30 - player().HP());
    player().Conditions.add({Status::ChargeMagic, 125});
    std::vector<std::string> choices;
    // Nothing on the field changes between the four calls, and each of them uses a new
    // ComputerPlayer. The turn to the attack after two equal choices therefore rests on something
    // remembered outside that object's own fields. One different choice in between is enough to
    // allow 111 again.
    for (int i = 0; i < 4; ++i) choices.push_back(chooseForPlayer());
    EXPECT_THAT(choices, ElementsAre("111 e0", "111 e0", "attack e0", "111 e0"));
}

TEST_F(PointSimulations, AimBothPartsOfAChainWell) {
    setRules({damageCounts, {always, AIAUTO_POINT_REFERENCE_TOTAL_DAMAGE_RATIO, mul, 1}});
    start({120}, {116, 114});
    EXPECT_EQ(chooseForPlayer(), "365 e1");

    // The dead come back, and not those who live.
    setRules({{always, AIAUTO_POINT_REFERENCE_RESSURECTION_NUM, add, 80}});
    start({103, 104, 105}, {106}, {}, {309});
    player(1).incHP(-9999);
    EXPECT_EQ(chooseForPlayer(), "309 p1");
}

TEST(AutoMode, IsRememberedAndLeavesTheScreenOn) {
    // AutoMode is handed neither the device nor the preferences, yet it reaches both. They are
    // declared outside the block so that they outlive the mode, whose destructor still switches
    // the screen off.
    struct : engine::Device {
        void keepScreenOn(bool isOn) override { this->isOn = isOn; }
        bool isOn = false;
    } device;
    const TemporaryFolder folder;
    engine::Preferences preferences(folder.path / "preferences.xml");
    {
        AutoMode mode;
        EXPECT_FALSE(mode.Enable());
        // The wish to talk has no effect while the mode is off, but it is kept and holds as soon
        // as the mode is enabled with the type AI.
        mode.setTalkEnable(true);
        EXPECT_FALSE(mode.TalkEnable());
        mode.setType(AutoMode::AI);
        mode.setEnable(true);
        EXPECT_TRUE(mode.TalkEnable() && device.isOn);
    }
    EXPECT_FALSE(device.isOn);
    EXPECT_TRUE(AutoMode().Enable());
    preferences.set("AutoOn:", 2);
    EXPECT_FALSE(AutoMode().Enable());
    EXPECT_EQ(AutoMode().Type(), AutoMode::AI);
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
