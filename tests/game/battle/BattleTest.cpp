/*
 * Plays battles from hand-built server replies and checks what the model makes of them: waves,
 * parties and assists, healing, missions, conditional and summoner skills, time scale and events.
 * Most tests build a reply or name unit kinds, hand them to start, change the battle through
 * player(), enemy() and battle(), and read the result back. A reply is edited first and started
 * afterwards, because start is what takes it in. The thread test builds a separate GameManager in
 * each thread, and the last two tests need no battle.
 */
#include <thread>

#include "game/battle/rules/SkillSummoner.h"
#include "game/battle/rules/texts.h"
#include "game/http/define/Game.h"
#include "tests/game/battle/BattleFixture.h"

using testing::ElementsAre;

namespace Ashgrove::Scenes::Battle {

namespace {

using namespace Server::Define::Game;
using namespace Http::Battle;

class Battles : public BattleFixture {
protected:
    // Each inner list becomes one party, so {{103}, {104}} gives two parties of one unit each. The
    // reply stands at wave 1 of 2, which leaves room for setNextBattle.
    static BattleEntryResponse entry(std::vector<std::vector<int>> parties, std::vector<int> enemies) {
        BattleEntryResponse reply;
        for (const auto& kinds : parties) {
            auto party = std::make_shared<SCParty>();
            for (const int kind : kinds) party->devils.entries().push_back(devil<SCDevilPlayer>(kind));
            reply.parties.entries().push_back(party);
        }
        for (const int kind : enemies) reply.enemies.entries().push_back(devil<SCDevilEnemy>(kind));
        reply.wave = 1;
        reply.wave_max = 2;
        return reply;
    }
    static std::shared_ptr<SCAssist> assist(int64_t uniq, int skill) {
        auto assist = std::make_shared<SCAssist>();
        assist->uniq = uniq;
        assist->skill = skill;
        return assist;
    }
    Model& model() { return battle().model; }
};

TEST_F(Battles, GoFromWaveToWave) {
    auto reply = entry({{103}, {104}}, {105});
    reply.is_change = true;
    reply.helper = std::make_shared<SCHelper>();
    reply.helper->devil = devil<SCDevil>(102);
    reply.helper->devil->anlz = Game::Attribute::Fire;
    reply.battle_type = BATTLE_TYPE_SECRET;
    for (const auto& sent : {assist(1, 101), assist(2, 99999), assist(3, 301)})
        reply.assist_queue.entries().push_back(sent);
    start(reply);
    EXPECT_TRUE(model().IsSecretDungeon());
    EXPECT_EQ(player(1).ID(), 102) << "the helper stays behind, though it is the fastest";
    EXPECT_EQ(player(1).Resist.AnalyzeAttr(), 0) << "what the friend knows, the player doesn't";
    EXPECT_EQ(model().PlayerGroup().PressTurn.Count(), 2 * (4 + 1));

    // Of the assists those count whose skill exists.
    model().consumeReceivedAssist();
    EXPECT_EQ(model().getCurrentReceivedAssist()->uniq, 3);
    // Assist 3 alone is marked as thanked before it is consumed, so getThanks lists just 3 while
    // getReceiveAssists keeps 1 as well.
    model().getCurrentReceivedAssist()->thank_ = SCAssist::Thank_OK;
    model().consumeReceivedAssist();
    EXPECT_EQ(model().getCurrentReceivedAssist(), nullptr);
    EXPECT_THAT(model().getReceiveAssists(), ElementsAre(1, 3));
    EXPECT_THAT(model().getThanks(), ElementsAre(3));

    // A wave without enemies is no wave.
    ModelDevil& before = enemy();
    player().incHP(-100);
    auto next = std::make_shared<BattleNextResponse>();
    next->wave = 2;
    EXPECT_FALSE(model().setNextBattle(next));
    EXPECT_EQ(model().wave().wave, 1);
    next->enemies.entries().push_back(devil<SCDevilEnemy>(106));
    EXPECT_TRUE(model().setNextBattle(next));
    EXPECT_EQ(enemy().ID(), 106);
    EXPECT_EQ(before.Name(), "嵐告げ鳥") << "units outlive their wave";
    EXPECT_EQ(player().HP(), player().HPMax() - 100);
    EXPECT_THAT(model().getReceiveAssists(), ElementsAre());

    EXPECT_TRUE(model().EnableChangeGroup());
    model().ChangePlayerGroupToNext();
    EXPECT_EQ(player().ID(), 104);
    EXPECT_EQ(model().getDevilHP().size(), 4u);

    // This reply needs assists too, because in these two modes the first wave offers none and the
    // test looks for one after setNextBattle. It still holds enemy 106, without which the wave
    // would be refused.
    next->assist_queue = reply.assist_queue;
    for (const auto type : {Argument::Pvp, Argument::Tutorial}) {
        start(reply, {.type = type});
        EXPECT_EQ(model().getCurrentReceivedAssist(), nullptr) << "nobody helps at once";
        model().setNextBattle(next);
        EXPECT_TRUE(model().getCurrentReceivedAssist());
    }
}

TEST_F(Battles, BringEnemiesBackStronger) {
    auto reply = entry({{104}}, {103});
    start(reply);
    const auto comeBack = [&](int lv) {
        enemy().incHP(-9999);
        enemy().Reborn(lv, model().GetLvUpStatus(lv, enemy()));
        return enemy().HP();
    };
    EXPECT_EQ(comeBack(2), 572) << "a tenth more than its 520";
    // A tenth more again: 572 * 1.1 = 629.2, of which the fraction is dropped.
    EXPECT_EQ(comeBack(3), 629);
    // Two rows, with 600 and 700 HP. Once the reply has rows, they replace the rise by a tenth:
    // level 1 takes the first, level 9 lies past the end and takes the last, and level 0 takes the
    // first instead of reaching in front of the table.
    for (const int hp : {600, 700}) {
        reply.lv_st_table.entries().push_back(std::make_shared<SCLvStatus>());
        reply.lv_st_table[reply.lv_st_table.size() - 1]->hp = hp;
    }
    start(reply);
    EXPECT_EQ(comeBack(1), 600);
    EXPECT_EQ(comeBack(9), 700) << "the last row holds for all higher levels";
    EXPECT_EQ(comeBack(0), 600);
}

TEST_F(Battles, HealTheirPartyInTheGateDungeon) {
    start(entry({{103, 104}}, {201}), {.type = Argument::Dungeon, .dungeonAutoHeal = 10, .dungeonLoseHeal = 30});
    EXPECT_TRUE(model().EnableContinue());
    player(0).incHP(-9999);
    player(1).incHP(-100);
    model().ApplyDungeonAutoHeal();
    EXPECT_THAT((std::pair{player(0).HP(), player(1).HP()}), testing::Pair(0, 520 - 100 + 52));
    // Sets the HP to 30 percent of the maximum instead of adding to it: 520 * 0.3 = 156, although
    // the unit had 472. Unlike the automatic heal, it also raises the fallen.
    model().ApplyDungeonGKHeal();
    EXPECT_THAT((std::pair{player(0).HP(), player(1).HP()}), testing::Pair(103, 156));
    // The loss of 50 makes the check tell something. At 156 HP the result would look the same
    // whether the heal ran or not, while 156 - 50 = 106 stays only if it didn't.
    enemy().incHP(-99999);
    player(1).incHP(-50);
    model().ApplyDungeonGKHeal();
    EXPECT_EQ(player(1).HP(), 106) << "a fallen gatekeeper leaves them as they are";
}

TEST_F(Battles, OfferTheSkillsThatCanBeSent) {
    start(entry({{104, 115}}, {103}));  // among them mend, recall, cleanse, and one that is not for others
    std::vector<int> skills;
    for (const auto& offer : model().getAvailableSkillsForAssist()) skills.push_back(offer.skill->id);
    EXPECT_THAT(skills, ElementsAre(302, 357, 115, 301));
    EXPECT_FALSE(model().enableSendAssist());
    model().AssistTarget = std::make_shared<Http::User::SCUser>();
    model().AssistTarget->usr_id = 7;
    EXPECT_TRUE(model().enableSendAssist());
}

// What the player does, by the kind of the mission: 1 when it succeeds, 0 when it fails, and then nothing changes that.
TEST_F(Battles, JudgeTheirMission) {
    using Deed = void (*)(MissionManager&, GameManager&);
    constexpr Deed burn = [](MissionManager& m, GameManager& b) { m.SelectCommandWithSkill(*b.master.findSkill(111)); };
    constexpr Deed heal = [](MissionManager& m, GameManager& b) { m.SelectCommandWithSkill(*b.master.findSkill(303)); };
    constexpr Deed attack = [](MissionManager& m, GameManager&) { m.SelectCommandWithAttack(); };
    constexpr Deed useSalve = [](MissionManager& m, GameManager&) { m.UseItem(1); };
    constexpr Deed lose = [](MissionManager& m, GameManager&) { m.Dead(); };
    constexpr Deed nothing = [](MissionManager&, GameManager&) {};
    struct {
        int kind;
        Deed deed;
        bool success;
    } const cases[] = {
        {BATTLE_MISSION_TYPE_ATTRIBUTE_FINISH, burn, true},   {BATTLE_MISSION_TYPE_ATTRIBUTE_FINISH, attack, false},
        {BATTLE_MISSION_TYPE_WITHOUT_ATTRIBUTE, burn, false}, {BATTLE_MISSION_TYPE_WITHOUT_ATTRIBUTE, attack, true},
        {BATTLE_MISSION_TYPE_WITHOUT_HEAL, heal, false},      {BATTLE_MISSION_TYPE_WITHOUT_HEAL, useSalve, false},
        {BATTLE_MISSION_TYPE_WITHOUT_HEAL, burn, true},       {BATTLE_MISSION_TYPE_WITHOUT_ITEM, useSalve, false},
        {BATTLE_MISSION_TYPE_USE_HEAL, heal, true},           {BATTLE_MISSION_TYPE_USE_ITEM, useSalve, true},
        {BATTLE_MISSION_TYPE_USE_ITEM, nothing, false},       {BATTLE_MISSION_TYPE_ALIVE_ALL, lose, false},
        {BATTLE_MISSION_TYPE_ALIVE_ALL, nothing, true},       {BATTLE_MISSION_TYPE_USE_ATTRIBUTE, burn, false},
    };
    for (const auto& [kind, deed, success] : cases) {
        auto reply = entry({{103}}, {104});
        reply.twr_msn = std::make_shared<Http::Quest::SCMission>(kind, ATTRIBUTE_FIRE);
        start(reply);
        deed(battle().mission, battle());
        // Called for all kinds of missions. For the finish mission it settles the result by the
        // command chosen just before, a fire skill or a plain attack. For the others it must not
        // disturb what the deed has decided.
        battle().mission.AttributeFinish();
        EXPECT_EQ(battle().mission.IsSuccess(), success) << kind;
    }
}

TEST_F(Battles, PlaySkillsWhoseMomentHasCome) {
    // Throws a spark as the battle begins; raises the attack when an ally strikes home; and an enemy of that kind.
    start({118, 119}, {119}, {541});
    std::vector<Conditional> devils, summoners;
    // Reads the skill ids and empties devils, so that the next GetSkill is judged by itself. Other
    // checks on devils have to come before this call. The summoners are not emptied, and the later
    // check of their size relies on that.
    const auto origins = [&] {
        std::vector<int> ids;
        for (const Conditional& entry : devils) ids.push_back(entry.Origin->id);
        devils.clear();
        return ids;
    };
    battle().data.Wave.IsPlayerAntecedent = true;
    battle().conditional.WaveStart(1);
    battle().conditional.GetSkill(devils, summoners);
    EXPECT_THAT(origins(), ElementsAre(450));
    ASSERT_EQ(summoners.size(), 1u);
    EXPECT_EQ(summoners[0].SkillBD->id, 321);

    battle().conditional.AllRemoveSp();
    // One strike from each side. Units of kind 119 stand on both, yet just one skill may come up
    // per strike. AllRemoveSpCond at the end of the round keeps the first match from counting in
    // the second.
    for (const ModelDevil* striker : {&player(), &enemy()}) {
        battle().conditional.AddSpMatch(striker, COND_TIMING_CONDITIONS_CRITICAL);
        battle().conditional.GetSkill(devils, summoners);
        ASSERT_EQ(devils.size(), 1u);
        EXPECT_EQ(devils[0].IsPlayer, striker->IsPlayer()) << "either side cheers for its own";
        EXPECT_THAT(origins(), ElementsAre(451));
        battle().conditional.AllRemoveSpCond();
    }
    EXPECT_EQ(summoners.size(), 1u);

    {
        // The match is made while the trial lives, and the skills are asked for after it has
        // ended. Nothing may come up then, neither from that match nor from the enemy being given
        // Close.
        const GameManager::Trial trial(battle());
        battle().conditional.AddSpMatch(&player(), COND_TIMING_CONDITIONS_CRITICAL);
    }
    enemy().Conditions.add({Status::Close});
    battle().conditional.GetSkill(devils, summoners);
    EXPECT_THAT(origins(), ElementsAre());
}

TEST_F(Battles, ShowTheSummonerSkillsThatActed) {
    start({103, 104}, {105, 106}, {505, 519, 532, 533});
    ModelSummoner& summoner = model().PlayerGroup().Summoner;
    const auto damageUp = [&] { return SkillSummoner::DamageUp(summoner, player()); };
    const auto shown = [&] { return summoner.takeUsedSkills(ModelSummoner::Hit).size(); };
    EXPECT_EQ(damageUp(), 0);
    player(1).incHP(-9999);
    EXPECT_EQ(damageUp(), 10) << "for a fallen ally";
    for (int i = 0; i < 15; ++i) battle().data.Enemy.AddDead(i, 1);
    EXPECT_EQ(damageUp(), 10 + 2 * 10) << "and for ten fallen enemies at most";
    EXPECT_EQ(shown(), 1u);
    std::optional<GameManager::Trial> trial(battle());
    damageUp();
    EXPECT_EQ(shown(), 0u) << "a computer player only tries things out";
    trial.reset();

    // The last unit stands up again, once, which is told even when a negotiation has felled it.
    int announced = 0;
    battle().events.AddListener<EventSummonerMessage>(this, [&](EventSummonerMessage&) { ++announced; });
    // The other unit fell further up, so this one is the last. The same die is loaded before both
    // falls, which leaves the earlier revival as the reason why the second fall is final.
    loadDice(50);
    EXPECT_TRUE(player(0).incHP(-9999));
    EXPECT_EQ(player(0).HP(), 100);
    loadDice(50);
    EXPECT_FALSE(player(0).incHP(-9999));
    EXPECT_EQ(announced, 1);
}

TEST_F(Battles, PauseTheirClock) {
    start({103}, {104});
    std::vector<float> scales;
    battle().events.AddListener<EventTimeScale>(this, [&](EventTimeScale& e) { scales.push_back(e.scale); });
    // Only real changes are sent on. Fast gives 1.5 and the pause 0, while Triple during the pause
    // and the repeated pause give nothing. Ending the pause brings back the 1.5 from before it.
    battle().SetGameSpeed(GameSpeed::Fast);
    battle().SetPause(true);
    battle().SetGameSpeed(GameSpeed::Triple);
    battle().SetPause(true);
    battle().SetPause(false);
    EXPECT_THAT(scales, ElementsAre(1.5f, 0, 1.5f));
}

TEST_F(Battles, RunBesideEachOther) {
    const auto fight = [] {
        GameManager battle({.response = std::make_shared<BattleEntryResponse>(entry({{120, 118}}, {201}))});
        battle.model.init();
        battle.random.srand(3);
        battle.chance.seed(3);
        Action action(battle);
        for (int i = 0; i < 40; ++i) {
            ModelGroup& side = i % 2 ? battle.model.EnemyGroup() : battle.model.PlayerGroup();
            side.Reset(true);
            ModelDevil* unit = side.nextActiveUnit(false);
            action.reset();
            action.unitEffect.unit = unit;
            action.command.SetAttack(*unit);
            action.setTarget(selectOneRandom(battle.model.GetOppGroup(*unit)));
            ActionEffect::calcAction(action);
            action.setResultTargets();
            for (ModelDevil* fallen : battle.model.PlayerGroup()) fallen->incHP(200);
        }
        const ModelDevil& enemy = *battle.model.EnemyGroup().getUnitByIndex(0);
        // The damage alone could agree by chance. The next number drawn shows that the generators
        // also stand at the same point.
        return std::pair(enemy.HPMax() - enemy.HP(), battle.random.rand());
    };
    // Sized before the threads start, since each of them writes to its own element through a
    // reference that a growing vector would invalidate. The results are read only after the joins.
    std::vector<std::pair<int, int>> ends(4);
    std::vector<std::thread> threads;
    for (auto& end : ends) threads.emplace_back([&] { end = fight(); });
    for (std::thread& thread : threads) thread.join();
    EXPECT_THAT(ends, testing::Each(ends.front()));
    EXPECT_GT(ends.front().first, 0);
}

TEST(SkillLabels, SayNoneForWhatTheyDontKnow) {
    namespace Label = BattleCommon::Text;
    EXPECT_EQ(Label::Target(TARGET_TYPE_PARTY_RANDOM), "[味方-ランダム]");
    EXPECT_EQ(Label::Cost(SKILL_COST_TYPE_HP_PERCENT), "HP %");
    for (const std::string& none : {Label::Attr(3), Label::Attr(256), Label::Attr(0), Label::Target(TARGET_TYPE_MAX),
                                    Label::Target(-1), Label::Cost(SKILL_COST_TYPE_NONE)})
        EXPECT_EQ(none, "なし");
}

TEST(EventManager, TellsWhoListens) {
    struct News {
        int number;
    };
    EventManager events;
    int heard = 0;
    EXPECT_FALSE(events.Trigger(News{1}));
    // This removes the other owner while Trigger is still at work, so the manager has to cope with
    // a list that shrinks under it. The removed listener would add 100, and heard ends at 2
    // instead of 102.
    EXPECT_TRUE(events.AddListener<News>(&heard, [&](News& news) {
        heard += news.number;
        events.AllRemove(&events);  // who is gone hears nothing more
    }));
    EXPECT_FALSE(events.AddListener<News>(&heard, [](News&) {}));
    events.AddListener<News>(&events, [&](News&) { heard += 100; });
    EXPECT_TRUE(events.Trigger(News{2}));
    EXPECT_EQ(heard, 2);
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
