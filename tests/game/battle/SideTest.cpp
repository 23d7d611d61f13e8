/*
 * Checks how one side of a battle spends its turns and chooses whom to act on. ModelPressTurn and
 * FormationPack are tried on their own, while the Side tests start a made-up battle through
 * BattleFixture, change the HP, conditions or buffs of its units by hand and then ask a group or a
 * select function for its answer. Units are told apart by their ID, so the numbers given to
 * start() come back in the expected lists.
 */
#include "game/battle/FormationPack.h"
#include "game/http/define/Game.h"
#include "tests/game/battle/BattleFixture.h"

using testing::ElementsAre;

namespace Ashgrove::Scenes::Battle {

namespace {

using namespace Server::Define::Game;

// The value of an icon picks its character: 0 gives a dot, 1 a slash and 2 an x, so a value
// outside 0 to 2 has no picture here.
std::string show(const ModelPressTurn& row) {
    std::string icons;
    for (int i = 0; i < ModelPressTurn::MaxPressTurnIcon; ++i) icons += "./x"[row[i]];
    return icons;
}

TEST(PressTurn, IsSpentFromTheFrontAndGrowsAtTheEnd) {
    ModelPressTurn row(4);
    row.reset(1, 1);  // a dead unit's icon, and one from the summoner
    EXPECT_EQ(show(row), ".xxxx...");
    row.decHalfPass();
    EXPECT_EQ(show(row), "./xxx...");
    EXPECT_TRUE(row.hasHalf() && row.dec());
    EXPECT_EQ(show(row), "..xxx...");
    // Three adds fill places 5 to 7. The fourth fails although places 0 and 1 are empty, because
    // spent places are not filled again.
    EXPECT_TRUE(row.add() && row.add() && row.add());
    EXPECT_FALSE(row.add());
    EXPECT_EQ(show(row), "..xxxxxx");
    row.decAll();
    EXPECT_FALSE(row.dec());

    row = ModelPressTurn(4);
    row.reset(4, 0);
    // With all four units dead the row still shows one full icon behind the four spent ones, while
    // add() returns false.
    EXPECT_FALSE(row.add());
    EXPECT_EQ(show(row), "....x...");
    row.reset(0, 20);
    EXPECT_EQ(show(row), "xxxxxxxx");
}

TEST(FormationPack, PutsFewEnemiesInTheMiddle) {
    // The pack starts with a four-byte count, low byte first. The length is passed because the
    // string would otherwise end at the first zero byte.
    std::string file("\7\0\0\0", 4);
    // A place is three floats. Its number goes into x, so the lists below show which places were
    // taken and in what order.
    for (float place = 0; place < 7; ++place)
        for (const float value : {place, 0.0f, 1.0f}) file.append(reinterpret_cast<const char*>(&value), sizeof value);
    const FormationPack pack(file);
    const auto places = [&](int num, bool existsBoss) {
        std::vector<float> places;
        for (const glm::vec3& place : pack.places(num, existsBoss)) places.push_back(place.x);
        return places;
    };
    EXPECT_THAT(places(1, false), ElementsAre(4));
    EXPECT_THAT(places(2, false), ElementsAre(5, 6));
    EXPECT_THAT(places(3, false), ElementsAre(0, 4, 3));
    EXPECT_THAT(places(4, false), ElementsAre(0, 1, 2, 3, 4, 5, 6));
    EXPECT_EQ(places(1, true).size(), 7u);
    // A pack one byte short, or a count with no places behind it, has to throw.
    EXPECT_THROW(FormationPack(file.substr(0, file.size() - 1)), std::exception);
    EXPECT_THROW(FormationPack("\xff\xff\xff\xff"), std::exception);
}

class Side : public BattleFixture {
protected:
    static std::vector<int> kinds(const ModelGroup& group) {
        std::vector<int> kinds;
        for (const ModelDevil* unit : group) kinds.push_back(unit->ID());
        return kinds;
    }
    // Null becomes 0, so a missing unit fails the comparison instead of crashing the test.
    static int idOf(const ModelDevil* unit) { return unit ? unit->ID() : 0; }
};

TEST_F(Side, GivesTheFastestTheFirstTurn) {
    start({103, 104, 102}, {103, 104, 102});  // agility 10, 30, 34
    ModelGroup& party = battle().model.PlayerGroup();
    ModelGroup& enemies = battle().model.EnemyGroup();
    EXPECT_THAT(kinds(party), ElementsAre(102, 104, 103));
    // The party is sorted by agility but the enemies keep the order given, so their first turn
    // goes to the last place.
    EXPECT_THAT(kinds(enemies), ElementsAre(103, 104, 102));
    EXPECT_EQ(idOf(enemies.nextActiveUnit(false)), 102);

    // Looking costs nobody a turn, even when the first is dead.
    party.getUnitByIndex(0)->incHP(-9999);
    EXPECT_EQ(idOf(party.getFirstUnit()), 104);
    EXPECT_EQ(idOf(party.getFirstUnit()), 104);
    EXPECT_EQ(idOf(party.nextActiveUnit(false)), 104);
    EXPECT_EQ(idOf(party.nextActiveUnit(false)), 103);
    EXPECT_EQ(idOf(party.nextActiveUnit(false)), 104);
    EXPECT_EQ(party.adjustTarget(0), 1);
    party.PressTurn.decAll();
    // The call that finds no icons must not move the order on: with true, which ignores the icons,
    // 103 still follows 104.
    EXPECT_EQ(party.nextActiveUnit(false), nullptr);
    EXPECT_EQ(idOf(party.nextActiveUnit(true)), 103);
    EXPECT_EQ(party.getDefeatTypesAsJson(),
              R"([{"uniq": 102,"type": 1},{"uniq": 104,"type": 0},{"uniq": 103,"type": 0}])");
}

TEST_F(Side, CountsBuffsDownInTheOthersTurns) {
    start({103}, {104});
    player().buff[Atk].inc(1, 2, true);
    player().buff[Vit].inc(-1, 2, false);
    battle().EnemyTurn();
    // It is the enemy's turn now, so the buff the player gave drops from 2 to 1 and the one from
    // the enemy stays at 2.
    battle().model.PlayerGroup().decBuffTurn();
    EXPECT_EQ(player().buff[Atk].turns, 1);
    EXPECT_EQ(player().buff[Vit].turns, 2);
}

TEST_F(Side, PicksWhomASkillIsFor) {
    start({103, 104, 102}, {103, 104, 102});
    ModelGroup& side = battle().model.EnemyGroup();
    // incHP() takes a difference, so this sets the HP to exactly 100.
    enemy(0).incHP(100 - enemy(0).HP());
    enemy(1).incHP(90 - enemy(1).HP());
    enemy(2).incHP(100 - enemy(2).HP());
    EXPECT_EQ(idOf(selectOne(side)), 103);
    EXPECT_EQ(idOf(selectOneLowestHP(side)), 104);
    EXPECT_EQ(idOf(selectOneWeakPoint(side, Game::Attribute::Dark)), 104);

    enemy(0).Conditions.add({Status::Curse});
    enemy(2).Conditions.add({Status::Infirmity});
    // Works on a copy with a new active part, so the skill in the master data stays as it is for
    // the lookups below.
    Skill cure = *battle().master.findSkill(304);
    cure.active = std::make_shared<Http::DevilSkill::SCActive>();
    cure.active->heal = std::make_shared<Http::DevilSkill::SCAtvHeal>();
    cure.active->heal->curse = cure.active->heal->infirmity = true;
    EXPECT_EQ(idOf(selectOneRestore(side, cure)), 102) << "infirmity before curse";
    EXPECT_EQ(idOf(selectOneRestore(side, *battle().master.findSkill(301))), 103) << "the lowest share of its HP";
    enemy(1).incHP(-9999);
    EXPECT_EQ(idOf(selectOneRestore(side, *battle().master.findSkill(303))), 104) << "to be revived";

    selectRandom(action(), side, 30);
    EXPECT_EQ(action().targets().size(), size_t(Action::MaxEffects));
    selectRandom(action(), side, 5, true);
    EXPECT_EQ(action().targets().size(), 1u);
}

// By whom each kind of skill hits: the player's units in their places, then the enemy's.
TEST_F(Side, AimsByTheKindOfSkill) {
    start({103, 104}, {103, 104});
    const auto aimed = [&] {
        std::string units;
        for (const auto& target : action().targets())
            units += (target.unit->IsPlayer() ? "p" : "e") + std::to_string(target.unit->Index());
        return units;
    };
    const auto aim = [&](int skill, bool isCharmed) {
        action().reset();
        action().unitEffect.unit = &player();
        action().command.Type = CommandType::Skill;
        action().command.SetSkill(battle(), battle().master.findSkill(skill));
        if (isCharmed)
            selectTargetCharmed(action(), battle().model.PlayerGroup(), battle().model.EnemyGroup());
        else
            selectTarget(action(), 1, battle().model.PlayerGroup(), battle().model.EnemyGroup());
        return aimed();
    };
    // With enemy 1 dead, skill 101 still goes to the place it is given, while 103 leaves the dead
    // unit out and hits e0 alone.
    enemy(1).incHP(-9999);
    struct {
        int skill;
        const char *normal, *charmed;
    } const cases[] = {
        {101, "e1", "p"}, {103, "e0", "p0p1"}, {301, "p1", "e0"}, {302, "p0p1", "e0"}, {351, "p0", "p0"}};
    for (const auto& [skill, normal, charmed] : cases) {
        EXPECT_EQ(aim(skill, false), normal) << skill;
        EXPECT_THAT(aim(skill, true), testing::StartsWith(charmed)) << skill;
    }
    player(1).incHP(-9999);
    EXPECT_EQ(aim(309, false), "p1") << "revives the dead";
    // Each target takes two characters, such as e0, so half the length is the number of hits.
    const auto hits = aim(104, false).size() / 2;
    EXPECT_TRUE(hits >= 2 && hits <= 4);
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
