/*
 * Checks how groups of master data are read from JSON and then queried through Context.
 * SetBaseData replaces the tables of a named group, and the finders read what it left behind. That
 * store is static and outlives a test, so each test first loads the rows it asks about.
 */
#include <gmock/gmock.h>

#include "game/http/BaseData.h"
#include "game/http/master/master.h"

using namespace Ashgrove::Common;
using testing::ElementsAre;

namespace {

TEST(MasterData, FindsRowsByNumber) {
    // Rows arrive unsorted, with a null and a repeated id. The null is skipped, and of two rows
    // with id 20 the later one is found.
    Context::SetBaseData("data2", R"({"dvl": [{"id": 30, "name": "Ogre"}, null, {"id": 10, "name": "Imp"},
                                              {"id": 20, "name": "Elf"}, {"id": 20, "name": "Elf again"}],
                                      "dvl_race": [{"id": 2, "name": "Fairy"}, {"id": 1, "name": "Herald"}]})");
    const auto nameOf = [](int id) {
        const auto& devil = Context::FindDevil(id);
        return devil ? devil->name : "none";
    };
    EXPECT_EQ(nameOf(10), "Imp");
    EXPECT_EQ(nameOf(20), "Elf again");
    EXPECT_EQ(nameOf(30), "Ogre");
    // Ids below, between and above the known ones, where a search in sorted rows could land on a
    // neighbour.
    for (const int id : {9, 15, 31}) EXPECT_EQ(nameOf(id), "none");

    EXPECT_EQ(Context::FindDevilRaceName(1), "Herald");
    EXPECT_EQ(Context::GetDevilRaceID("Fairy"), 2);
    // Names are compared by case, and 0 means that no race was found.
    EXPECT_EQ(Context::GetDevilRaceID("fairy"), 0);
}

TEST(MasterData, KeepsWhatAGroupDoesNotReplace) {
    Context::SetBaseData("data2", R"({"dvl": [{"id": 1}], "fsn_chrt": {"size": 2}})");
    // The text breaks off after a complete row. Row 1 is still there afterwards, so a failed load
    // doesn't leave half of the new data behind.
    EXPECT_THROW(Context::SetBaseData("data2", R"({"dvl": [{"id": 2}, {)"), std::exception);
    // The group name matters as well as the key: the same "dvl" under "data9" doesn't empty the
    // table.
    Context::SetBaseData("data9", R"({"dvl": []})");
    EXPECT_TRUE(Context::FindDevil(1));
    EXPECT_TRUE(Context::master().fusion_chart);
    // An empty group shows a difference: a missing table keeps its old rows, but a missing single
    // record such as the chart is cleared.
    Context::SetBaseData("data2", "{}");
    EXPECT_TRUE(Context::FindDevil(1));
    EXPECT_FALSE(Context::master().fusion_chart);
}

TEST(MasterData, ReadsThePartsOfASkill) {
    Context::SetBaseData("data3", R"({"dvl_skl": [
        {"id": 1, "name": "Bite", "active": {"type": 1, "target": 6, "attr": 300, "cost": -5,
            "damage": {"power": 1.5, "cri": 20}, "other": [{"type": 1, "value": -2.7}, {"type": 1, "value": 50}]}},
        {"id": 2, "passive": {"up": {"hp": 300}, "resist": null, "avoid": [], "other": [{"type": 4, "value": 25}]}}],
        "ai_ptbl": [{"ai_type": 1, "point_set": [{"ref_": 43, "ref": 5}]}]})");
    const auto& bite = *Context::FindDevilSkill(1);
    EXPECT_FALSE(bite.passive);
    // attr holds one byte, so 300 becomes 300 - 256 = 44. cost keeps its sign, and sp_idx is -1
    // when the data doesn't give it.
    EXPECT_THAT((std::array{int(bite.active->attr), int(bite.active->cost), bite.active->sp_idx}),
                ElementsAre(44, -5, -1));
    // One target value can answer to several questions: 6 counts as part and as own, but not as
    // single.
    EXPECT_TRUE(bite.active->IsTargetPart() && bite.active->IsTargetOwn() && !bite.active->IsTargetSingle());
    EXPECT_TRUE(bite.active->IsDamage() && bite.active->IsDrain() && !bite.active->IsRessurect());
    EXPECT_EQ(bite.active->damage->power, 1.5f);
    // Of the two entries with type 1 the first counts. The integer form cuts towards zero, so -2.7
    // becomes -2, not -3.
    EXPECT_EQ(bite.active->DrainHP(), -2.7f);
    EXPECT_EQ(bite.active->GetOtherInt(1), -2);

    const auto& passive = *Context::FindDevilSkill(2)->passive;
    // Percentages become ratios: 300 gives 3 and 25 gives 0.25. A missing one gives 0.
    EXPECT_THAT((std::array{passive.getHPRatio(), passive.getMPRatio(), passive.getAutoHPRatio()}),
                ElementsAre(3, 0, 0.25f));
    // Null and a missing key both leave the part unset, while an empty array still creates one
    // with default values.
    EXPECT_TRUE(!passive.resist && passive.avoid && !passive.rate_up);

    // The keys "ref_" and "ref" differ by the underscore alone and must not be mixed up.
    EXPECT_EQ(Context::master().ai_point_table.find(1)->point_set[0]->ref_, 43);
}

TEST(MasterData, KnowsWhatRunsNow) {
    Context::SetBaseData("data3", R"({"events": [{"event_type": 1, "term_start": 100, "term_end": 200},
                                                 {"event_type": 2, "term_start": 200, "term_end": 300}]})");
    const auto typesAt = [](int64_t time) {
        std::vector<int> types;
        for (const auto& event : Context::GetOpenEvent(time)) types.push_back(event->event_type);
        return types;
    };
    // The start belongs to an event and the end doesn't. At 200 the first has ended and the second
    // has begun, so back-to-back events don't overlap.
    EXPECT_THAT(typesAt(99), ElementsAre());
    EXPECT_THAT(typesAt(100), ElementsAre(1));
    EXPECT_THAT(typesAt(200), ElementsAre(2));
}

}  // namespace
