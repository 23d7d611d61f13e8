/*
 * Checks what a single unit makes of its record: HP and death, skill costs, resistances, ailments
 * and buffs. Most tests take a record, change its skills or numbers, and build a ModelDevil from
 * it with make() or directly, because a unit's passives come from the record it is built with. The
 * battle started first supplies the group and the master data that such a unit needs. The expected
 * numbers are worked out by hand, so a change to a formula or its rounding shows up here.
 */
#include "game/battle/rules/chances.h"
#include "game/http/define/Game.h"
#include "tests/game/battle/BattleFixture.h"

using testing::ElementsAre;

namespace Ashgrove::Scenes::Battle {

namespace {

using namespace Server::Define::Game;

class Unit : public BattleFixture {
protected:
    // Replaces the whole skill list and does not add to it, so a record holds just the skills
    // named in the last call. Their order matters, as ResistsAsItsPassivesSay shows.
    static void teach(Http::Battle::SCDevil& devil, std::vector<int> skills) {
        devil.skl = {};
        for (const int id : skills) devil.skl.entries().push_back(std::make_shared<Http::DevilSkill::SCSkill>(id, 1));
    }
    // Takes the record by value, so a test can go on changing its own and build further units from
    // it.
    ModelDevil make(Http::Battle::SCDevil record) {
        return ModelDevil(battle().model.PlayerGroup(), 0, record, nullptr);
    }
};

TEST_F(Unit, FallsStandsUpAndIsCountedOnce) {
    Http::Battle::BattleEntryResponse reply;
    auto party = std::make_shared<Http::Battle::SCParty>();
    for (const int kind : {106, 107}) party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(kind));
    teach(*party->devils[0], {431});  // survives one deadly hit
    reply.parties.entries().push_back(party);
    reply.enemies.entries().push_back(devil<Http::Battle::SCDevilEnemy>(103));
    start(reply);
    ModelDevil& unit = *battle().model.PlayerGroup().getUnitByUniqueId(106);
    int fallen = 0;
    std::vector<std::string> log;
    battle().events.AddListener<EventDevilDead>(this, [&](EventDevilDead&) { ++fallen; });
    battle().events.AddListener<EventBattleInfo>(
        this, [&](EventBattleInfo& info) { log.emplace_back(info.texts.front().key); });

    unit.Conditions.addUnique({Status::Poison});
    // incHP() returns whether the unit is still alive. The first deadly hit leaves 1 HP and the
    // poison; the second kills and takes the poison away.
    EXPECT_TRUE(unit.incHP(-9999));
    EXPECT_EQ(unit.HP(), 1);
    EXPECT_THAT(log, ElementsAre("battle_info_clench"));
    EXPECT_TRUE(unit.has(Status::Poison));
    EXPECT_FALSE(unit.incHP(-9999));
    EXPECT_FALSE(unit.has(Status::Poison));
    EXPECT_EQ(unit.DefeatType, ENEMY_DEFEAT_TYPE_KILL);

    unit.incHP(50);
    EXPECT_EQ(unit.DefeatType, ENEMY_DEFEAT_TYPE_NONE);
    // The unit falls a second time after standing up. The total counts both deaths, but the event
    // is sent once and the list holds one entry for the unit.
    unit.incHP(-50);
    EXPECT_EQ(fallen, 1);
    EXPECT_EQ(battle().data.Player.DeadTotal, 2);
    EXPECT_EQ(battle().data.Player.DeadInfoList.size(), 1u);

    unit.Init();
    unit.incHP(100);
    // The second argument makes the hit deadly whatever the unit's passives say.
    unit.incHP(-9999, true);
    EXPECT_TRUE(unit.IsDead()) << "forced";
}

TEST_F(Unit, KeepsItsHPInBoundsWhateverTheDamage) {
    start({106}, {103, 108});
    // The low 32 bits of this amount are +100, so cutting it to an int would turn the blow into
    // healing. The sum has to be made in 64 bits and then held at 0.
    enemy().incHP(-(int64_t(1) << 32) + 100);
    EXPECT_EQ(enemy().HP(), 0);
    enemy(1).incHP(int64_t(1) << 40);
    EXPECT_EQ(enemy(1).HP(), enemy(1).HPMax());

    auto record = *devil<Http::Battle::SCDevilPlayer>(106);
    teach(record, {431});
    // Maxima of zero must not lead to a division by zero: HPMax() comes out as 1 and the share of
    // MP as 0.
    record.hpmx = record.mpmx = 0;
    ModelDevil unit = make(record);
    unit.Init();
    unit.incHP(-1);
    EXPECT_EQ(unit.HPMax(), 1);
    EXPECT_EQ(Utility::Number::percent(unit.MP(), unit.MPMax()), 0);
}

TEST_F(Unit, PaysForItsSkills) {
    start({106}, {103});
    auto record = *devil<Http::Battle::SCDevilPlayer>(106);
    teach(record, {433, 444, 444});  // skills cost one MP less; 20 % more MP, twice
    record.mp = 5, record.mpmx = 10, record.hp = record.hpmx = 200;
    ModelDevil unit = make(record);
    // The two bonuses of 20 % add up to 30 % and not to 40 %: the maximum goes from 10 to 13, and
    // 5 MP become 6.5, cut to 6.
    EXPECT_THAT((std::pair{unit.MP(), unit.MPMax()}), testing::Pair(6, 13));
    // 2.5 and 13.5 go to the even neighbour.
    EXPECT_EQ(unit.getHPByPercent(6), 12);

    const Skill& ember = *battle().master.findSkill(111);       // 3 MP
    const Skill& sureReturn = *battle().master.findSkill(367);  // 25 % of the MP
    const Skill& lunge = *battle().master.findSkill(101);       // 12 % of the HP
    const Skill& reckless = *battle().master.findSkill(102);    // MP, and 5 % of its HP for using it
    // Ember costs 3 - 1 = 2 MP. A quarter of the 13 MP is 3.25, so 3, and one less is 2 again.
    // Lunge takes 12 % of the maximum of 200 HP, which is 24.
    EXPECT_EQ(unit.GetSkillTotalCost(ember), 2);
    EXPECT_EQ(unit.GetSkillTotalCost(sureReturn), 2);
    EXPECT_EQ(unit.GetSkillTotalCost(lunge), 24);
    EXPECT_TRUE(unit.hasEnoughCost(reckless, true));
    // A cost in HP may not kill its user: 24 HP are not enough for a cost of 24, but 25 are, and
    // paying leaves 1. Ember then takes the MP from 6 to 4.
    unit.incHP(24 - unit.HP());
    EXPECT_FALSE(unit.hasEnoughCost(lunge, false));
    unit.incHP(1);
    EXPECT_TRUE(unit.hasEnoughCost(lunge, false));
    unit.SkillCostCalc(lunge);
    unit.SkillCostCalc(ember);
    EXPECT_THAT((std::pair{unit.HP(), unit.MP()}), testing::Pair(1, 4));

    const Skill& recall = *battle().master.findSkill(303);  // three times a battle
    // The limit is reached as soon as the count equals it, so the check belongs before the use and
    // the count after it.
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(unit.isOverUseLimit(recall));
        unit.IncSkillUseCount(recall.id);
    }
    EXPECT_TRUE(unit.isOverUseLimit(recall));
}

TEST_F(Unit, UsesTheSkillsOfItsAwakeningOnlyThen) {
    start({106}, {103});
    auto record = *devil<Http::Battle::SCDevilPlayer>(106);  // the fourth slot opens with the awakening
    EXPECT_EQ(make(record).skills().usable.size(), 4u);
    record.is_awk = false;
    const ModelDevil unit = make(record);
    EXPECT_EQ(unit.skills().usable.size(), 3u);
    EXPECT_EQ(unit.skills().raw.size(), 6u);
    // Slots count from 0, so this is the fourth. The answer tells that the slot belongs to the
    // awakening, not that this unit has awakened.
    EXPECT_TRUE(unit.skills().isSkillAwake(3));
}

// A later skill counts more than an earlier one; of one skill, what protects better counts.
TEST_F(Unit, HasTheEffectsThatItsStonesShow) {
    start({101}, {102});
    Http::Battle::SCDevil record(player().Data());
    for (const int kind : {301, 302, 303, 304}) {
        const auto stone = std::make_shared<Http::Magatama::SCMagatama>();
        stone->id = kind;
        record.mgtms.entries().push_back(stone);
    }
    // Four stones make up two sets, and barrier takes the value of the one that counts.
    EXPECT_EQ(record.getMgtmSetEffects().size(), 2u);
    EXPECT_EQ(make(record).skills().barrier, 2);
}

TEST_F(Unit, ResistsAsItsPassivesSay) {
    start({106}, {103});
    auto record = *devil<Http::Battle::SCDevilPlayer>(106);
    record.wk = Game::Attribute::Fire;
    teach(record, {422});
    EXPECT_EQ(make(record).Resist.GetResist(Game::Attribute::Fire), Resistance::Repel);
    EXPECT_EQ(make(record).Resist.GetOrgResist(Game::Attribute::Fire), Resistance::Weak);
    // The later passive wins even though it protects less: 422 alone repels fire, but with 402
    // after it the unit is merely strong.
    teach(record, {422, 402});
    EXPECT_EQ(make(record).Resist.GetResist(Game::Attribute::Fire), Resistance::Strong);

    // Only what the analysis already knows is shown. Fire is not known, so its resistance reads as
    // None until UpdateAnalyze() adds it, which returns true the first time and false after that.
    Game::Devil::Analyze analyze{106, Game::Attribute::Ice};
    ModelDevil trial(battle().model.PlayerGroup(), 0, record, &analyze);
    trial.Resist.ClearUnknownInfo();
    EXPECT_EQ(trial.Resist.GetResist(Game::Attribute::Fire), Resistance::None);
    EXPECT_TRUE(trial.Resist.UpdateAnalyze(Game::Attribute::Fire));
    EXPECT_FALSE(trial.Resist.UpdateAnalyze(Game::Attribute::Fire));
}

TEST_F(Unit, LosesAilmentsAsTheirTurnsGoBy) {
    start({106}, {103});
    ConditionArray& conditions = player().Conditions;
    const auto types = [&] {
        std::vector<Status> types;
        for (const Condition& condition : conditions) types.push_back(condition.type);
        return types;
    };
    // Curse lasts three turns; close is certain to end with the fourth.
    for (const Status status : {Status::Curse, Status::ChargePhys, Status::Close, Status::Redia})
        conditions.addUnique({status, 2});
    std::vector<size_t> ended;
    for (int turn = 0; turn < 4; ++turn) ended.push_back(conditions.update(player()).size());
    // In which turn some of these end is left to chance, so just the sum over four turns is
    // certain. ChargePhys is not counted down by update() and stays.
    EXPECT_EQ(ended[0] + ended[1] + ended[2] + ended[3], 3u);
    EXPECT_THAT(types(), ElementsAre(Status::ChargePhys));

    // The last entry takes the place of the one that ends.
    conditions.clear();
    for (const Status status : {Status::Redia, Status::Barrier, Status::ChargePhys}) conditions.addUnique({status, 1});
    // Redia ends at index 0 and ChargePhys moves there from the end, so the order of the entries
    // can't be relied on. Barrier has one turn left too, but update() does not count it down.
    conditions.update(player());
    EXPECT_THAT(types(), ElementsAre(Status::ChargePhys, Status::Barrier));

    // What the player gave runs out in the enemy's turns.
    conditions.clear();
    conditions.addUnique({Status::Barrier, 1, true});
    conditions.addUnique({Status::RepelPhys, 1, false});
    EXPECT_THAT(conditions.updateGoodConditions(false), ElementsAre(Status::Barrier));
    EXPECT_THAT(types(), ElementsAre(Status::RepelPhys));
}

TEST_F(Unit, GetsAilmentsByLuckAndResistance) {
    start({106}, {103});
    const Skill& toxin = *battle().master.findSkill(201);
    auto record = *devil<Http::Battle::SCDevilEnemy>(103);
    const auto chance = [&](Status ailment) {
        ModelDevil target(battle().model.EnemyGroup(), 0, record, nullptr);
        return ailmentChance(player(), target, ailment, &toxin, 60);
    };
    // A quarter point for each point of luck, of which the attacker has four more.
    EXPECT_EQ(chance(Status::Poison), 61);
    record.res_poi = 50;
    // Resistance scales the chance after luck is added: 61 halved is 30.5, cut to 30.
    EXPECT_EQ(chance(Status::Poison), 30);
    record.res_poi = 100;
    EXPECT_EQ(chance(Status::Poison), 0);
    teach(record, {442});  // never charmed, and ten points against all others
    EXPECT_EQ(chance(Status::Charm), 0);
    // The passive takes its ten points from the 61.
    EXPECT_EQ(chance(Status::Bind), 51);
    ModelDevil infirm(battle().model.EnemyGroup(), 0, record, nullptr);
    infirm.Conditions.add({Status::Infirmity});
    // Infirmity overrides both the base of 1 and the passive's ten points.
    EXPECT_EQ(ailmentChance(player(), infirm, Status::Bind, &toxin, 1), 100);
}

TEST(BuffStage, KeepsTheLongerOfTwoEqualBuffs) {
    BuffStage buff;
    const auto now = [&] { return std::array{buff.stage, buff.turns, int(buff.isChantPlayer)}; };
    buff.inc(1, 3, true);
    // A second buff of the same stage does not raise it. The one with more turns stays together
    // with its giver, so 2 turns change nothing, while 5 turns replace both.
    buff.inc(1, 2, false);
    EXPECT_THAT(now(), ElementsAre(1, 3, 1));
    buff.inc(1, 5, false);
    EXPECT_THAT(now(), ElementsAre(1, 5, 0));
    // The opposite stage cancels the buff and clears its turns and giver.
    buff.inc(-1, 3, true);
    EXPECT_THAT(now(), ElementsAre(0, 0, 0));
    buff.inc(-1, 1, true);
    // When the last turn runs out the stage goes back to 0, but the giver is left as it was.
    buff.decTurn();
    EXPECT_THAT(now(), ElementsAre(0, 0, 1));
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
