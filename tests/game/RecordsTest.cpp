/*
 * Checks lookups in the tables of constants and the copying of a devil's record into a new one, on
 * records filled in by hand.
 */
#include <gmock/gmock.h>

#include "game/http/battle/records.h"
#include "game/http/const/records.h"

using namespace Ashgrove::Http;
using testing::ElementsAre;

namespace {

template <class T>
std::shared_ptr<T> entry(T record) {
    return std::make_shared<T>(std::move(record));
}

TEST(Records, FindTheStepOfATable) {
    const auto at = [](Array<Const::SCSegment> steps) {
        std::vector<float> values;
        for (const float d : {-5.f, 0.f, 49.9f, 50.f, 1000.f}) values.push_back(Const::SCConst::getSegment(steps, d));
        return values;
    };
    // The last entry whose start has been reached wins: 49.9 still gives 10, and 50 gives 20. A
    // distance below every start gets the first entry, and null entries are skipped.
    EXPECT_THAT(at({entry<Const::SCSegment>({0, 10}), nullptr, entry<Const::SCSegment>({50, 20})}),
                ElementsAre(10, 10, 10, 20, 20));
    // Entries aren't sorted first. Here 0 is reached by the later entry, which then wins for 50
    // and 1000 as well.
    EXPECT_THAT(at({entry<Const::SCSegment>({50, 20}), entry<Const::SCSegment>({0, 10})}),
                ElementsAre(20, 10, 10, 10, 10));

    Const::SCConst consts;
    consts.bufdebuf_atk = {entry<Const::SCSegment>({0, 0.5f}), entry<Const::SCSegment>({0, 1}),
                           entry<Const::SCSegment>({0, 2})};
    // The sign picks the entry by its position: below zero the first, zero the second, above zero
    // the third.
    EXPECT_EQ(consts.getBufDebufAtkRatio(-3), 0.5f);
    EXPECT_EQ(consts.getBufDebufAtkRatio(0), 1);
    EXPECT_EQ(consts.getBufDebufAtkRatio(5), 2);
}

TEST(Records, CopyWhatADevilIsAndLeaveItsMarks) {
    Battle::SCDevilEnemy boss;
    boss.id = 7;
    boss.hp = 90;
    boss.is_lck = boss.is_bos = true;
    boss.hp_bns = 3;
    boss.pressturn = 2;
    boss.ai_type = 4;
    boss.skl = {entry<DevilSkill::SCSkill>({11, 2})};

    // Cloning goes through the base type, so what belongs to the enemy alone keeps its default.
    const Devil::SCDevil& devil = boss;
    const auto copy = devil.clone<Battle::SCDevilEnemy>();
    ASSERT_TRUE(copy);
    EXPECT_THAT((std::array{copy->id, copy->hp, copy->pressturn, int(copy->ai_type)}), ElementsAre(7, 90, 2, 4));
    EXPECT_EQ(copy->skl, boss.skl);
    EXPECT_THAT((std::array{copy->hp_bns, int(copy->is_lck), int(copy->is_bos)}), ElementsAre(0, 0, 0));
    EXPECT_FALSE(devil.clone<Battle::SCDevilPlayer>());
}

}  // namespace
