/*
 * Checks the small rules that records from the server carry themselves: looking up steps, copying
 * devils, counting skills and stone sets, and writing JSON. Most tests build records by hand and
 * call one method. Those on a devil's making and on skill levels first load master data into the
 * static Context, because the records look up their rows there.
 */
#include <gmock/gmock.h>

#include "game/http/battle/records.h"
#include "game/http/const/records.h"
#include "game/http/master/master.h"

using namespace Ashgrove::Http;
using testing::ElementsAre;

namespace {

// Arrays of records hold shared pointers, so this wraps a record that was written as a plain
// value.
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
    // A step holds its start and its value. The last step in the list whose start isn't above the
    // number wins, and below all starts the first step is used, so -5 gives 10.
    EXPECT_THAT(at({entry<Const::SCSegment>({0, 10}), nullptr, entry<Const::SCSegment>({50, 20})}),
                ElementsAre(10, 10, 10, 20, 20));
    // Order in the list decides, not size: for 50 both steps qualify and the later one gives 10,
    // while -5 falls back to the first and gives 20.
    EXPECT_THAT(at({entry<Const::SCSegment>({50, 20}), entry<Const::SCSegment>({0, 10})}),
                ElementsAre(20, 10, 10, 10, 10));
    EXPECT_THAT(at({}), ElementsAre(0, 0, 0, 0, 0));

    Const::SCConst consts;
    // Without a table the ratio is 1, which changes nothing when multiplied.
    EXPECT_EQ(consts.getBufDebufAtkRatio(1), 1);
    consts.bufdebuf_atk = {entry<Const::SCSegment>({0, 0.5f}), entry<Const::SCSegment>({0, 1}),
                           entry<Const::SCSegment>({0, 2})};
    // The middle entry stands for level 0, and levels beyond either end take the outermost entry:
    // -3 the first, 5 the last.
    EXPECT_EQ(consts.getBufDebufAtkRatio(-3), 0.5f);
    EXPECT_EQ(consts.getBufDebufAtkRatio(0), 1);
    EXPECT_EQ(consts.getBufDebufAtkRatio(5), 2);
}

TEST(Records, CopyWhatADevilIsAndLeaveItsMarks) {
    Devil::SCDevil devil;
    devil.id = 7;
    devil.hp = 90;
    devil.is_lck = devil.is_bos = true;
    devil.hp_bns = 3;
    devil.skl = {entry<DevilSkill::SCSkill>({11, 2})};
    const auto copy = devil.clone();
    // The bonus and the two marks are back at their defaults in the copy, while id, hp and skills
    // are carried over.
    EXPECT_THAT((std::array{copy->id, copy->hp, copy->hp_bns, int(copy->is_lck), int(copy->is_bos)}),
                ElementsAre(7, 90, 0, 0, 0));
    EXPECT_EQ(copy->skl, devil.skl);

    Devil::SCDevil news;
    news.id = 8;
    // copyTo overwrites an existing devil but leaves that one's own lock, so fresh data doesn't
    // unlock it.
    news.copyTo(devil);
    EXPECT_EQ(devil.id, 8);
    EXPECT_TRUE(devil.is_lck);
}

TEST(Records, KnowWhatADevilHasLearnedAndWears) {
    // num is how many stones of a series make one set. Series 8 has 0 there, which must be handled
    // before dividing by it.
    Ashgrove::Common::Context::SetBaseData("data1", R"({
        "mgtm": [{"id": 1, "series": 7}, {"id": 2, "series": 7}, {"id": 3, "series": 9}, {"id": 4, "series": 8}],
        "mgtm_srs": [{"id": 7, "set_eff": {"series_id": 7, "num": 2, "type": 3, "val": 5}},
                     {"id": 8, "set_eff": {"series_id": 8, "num": 0}},
                     {"id": 9, "set_eff": {"series_id": 9, "num": 1}}]})");
    Ashgrove::Common::Context::SetBaseData("data2", R"({"dvl": [
        {"id": 5, "rarity": 3, "hp_max": 40, "weak": 4, "skl": [{"id": 11}, {"id": 12, "is_awake": true},
                                                                {"id": 0, "is_learn": true}]}]})");
    Item::SCDevilItem item;
    item.id = 22100;
    item.devil_id = 5;
    // An item that stands for a devil carries just its id, so rarity, health and weakness come
    // from master row 5, and the level starts at 1.
    Battle::SCDevil devil{Devil::SCDevil(item)};
    EXPECT_THAT((std::array{devil.id, devil.lv, devil.rarity, devil.hpmx, devil.wk, int(devil.isItem)}),
                ElementsAre(5, 1, 3, 40, 4, 1));
    ASSERT_EQ(devil.skl.size(), 3u);
    EXPECT_EQ(devil.correctSkills(*devil.BD()), 2u);
    // The third skill is marked as learnable but has id 0, an empty place. Once it gets id 30 it
    // counts.
    EXPECT_FALSE(devil.IsSkillLearn());
    devil.skl[2]->id = 30;
    EXPECT_TRUE(devil.IsSkillLearn());

    const auto setsOf = [&devil](std::initializer_list<int> stones) {
        // Starts afresh for each call, with a null in front that must be skipped.
        devil.mgtms = {nullptr};
        for (const int id : stones) {
            Magatama::SCMagatama stone;
            stone.id = id;
            devil.mgtms.entries().push_back(entry(stone));
        }
        std::vector<int> series;
        for (const auto& effect : devil.getMgtmSetEffects()) series.push_back(effect.series_id);
        return series;
    };
    EXPECT_THAT(setsOf({}), ElementsAre());
    // Stones 1, 2 and 1 are three of series 7, enough for one set of two. Stone 3 completes series
    // 9 alone, and the unknown 99 is ignored.
    EXPECT_THAT(setsOf({1, 3, 99, 2, 1}), ElementsAre(7, 9));
    // Four stones of series 7 make two sets, so the effect appears twice. Stone 4 adds none, as
    // its set size is 0.
    EXPECT_THAT(setsOf({1, 4, 2, 1, 2}), ElementsAre(7, 7));
}

TEST(Records, TellTheServerWhatABattleUsed) {
    // The two writers differ for an empty list: items give an empty text, units an empty JSON
    // array.
    EXPECT_EQ(Item::SCItem::ToJson({}), "");
    EXPECT_EQ(Item::SCItem::ToJson({entry<Item::SCItem>({1100, 2}), entry<Item::SCItem>({2100, -1})}),
              R"([{"id": 1100,"num": 2},{"id": 2100,"num": -1}])");
    EXPECT_EQ(Battle::SCDevilHP::ToJson({}), "[]");
    // 2 to the power of 40 doesn't fit in 32 bits, so the number must be written at full width.
    const Battle::SCDevilHP units[] = {{7, 120}, {int64_t(1) << 40, 0}};
    EXPECT_EQ(Battle::SCDevilHP::ToJson(units), R"([{"uniq": 7,"hp": 120},{"uniq": 1099511627776,"hp": 0}])");
}

TEST(Records, SayWhatASkillLevelDoes) {
    Ashgrove::Common::Context::SetBaseData("data3",
                                           R"({"skl_lv": [{"type": 1, "desc": "+[param1]% [param1]/[param2]"}]})");
    DevilSkill::SCActive skill;
    EXPECT_EQ(skill.GetLvUpDesc(1), "");
    skill.skl_lv = entry<DevilSkill::SCSkillLevel>({0, 1, 5, 0, 3, -1});
    // Level 4 is three steps above level 1: 5 + 3 * 3 = 14 for the first value and 0 - 3 * 1 = -3
    // for the second. Both places of [param1] are filled in.
    EXPECT_EQ(skill.GetLvUpDesc(4), "+14% 14/-3");
}

}  // namespace
