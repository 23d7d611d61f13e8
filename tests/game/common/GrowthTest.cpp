/*
 * Checks the growth rules that read their numbers from server data: levels, limits, probabilities,
 * effect sums and fusion recipes. Each test first hands JSON to Context::SetBaseData and then asks
 * the Context functions, which look the tables up there. The data must therefore be set before the
 * first question. Many of the values asked for lie outside the tables, to pin down what is given
 * back then.
 */
#include "game/http/master/growth.h"

#include <gmock/gmock.h>

#include "game/http/fusion/records.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"

using namespace Ashgrove::Common;
using Ashgrove::Http::Magatama::SCMagatamaEffect;
using testing::ElementsAre;

namespace {

// Collects the answers as int, so a whole row of inputs can be compared with one list.
template <class Rule>
std::vector<int> each(std::initializer_list<int> values, Rule rule) {
    std::vector<int> results;
    for (const int value : values) results.push_back(rule(value));
    return results;
}

TEST(Growth, FollowsTheServersTables) {
    Context::SetBaseData("data1", R"({"consts": {"devil_max_lv": [20, 30, 40]},
        "mgtm_prm": {"max_lv": [0, 6, 9], "true_enhance_lv": [0, 9], "option_open_lv_1": [1, 2],
                     "option_up_lv_6": [4], "true_upgrade_prob_2": [100, 90, 80]}})");
    Context::SetBaseData("data2", R"({"dvl_lv": [0, 0, 100, 300]})");

    // The table is read at the number less one, so 3 gives 40. Both 0 and 4 fall outside it and
    // give the first entry, 20.
    EXPECT_THAT(each({0, 1, 3, 4}, Context::GetDevilMaxLevel), ElementsAre(20, 20, 40, 20));
    // The level is the last index whose entry does not exceed the experience: 99 stays at 1, 100
    // reaches 2, and 5000 stops at the last index, 3. A negative amount gives -1.
    EXPECT_THAT(each({-1, 0, 99, 100, 5000}, Context::GetLevel), ElementsAre(-1, 1, 1, 2, 3));
    EXPECT_THAT(each({-1, 2, 10}, Context::GetExpFloor), ElementsAre(0, 100, 300));

    // Here the index is held inside the table instead: -1 reads the first entry and 5 the last.
    EXPECT_THAT(each({-1, 1, 5}, Context::GetMagatamaMaxLevel), ElementsAre(0, 6, 9));
    // The entry for 1 is 9, and the answer turns true one level earlier, at 8. An entry of 0 means
    // that no level qualifies, not even 20.
    EXPECT_TRUE(Context::IsMagatamaTrueUpgrade(1, 8));
    EXPECT_FALSE(Context::IsMagatamaTrueUpgrade(1, 7) || Context::IsMagatamaTrueUpgrade(0, 20));
    EXPECT_EQ(Context::GetMagatamaTrueUpgradeProbability(2, 1), 90);
    // There is no open level table for 0, so slots 2 to 4 get 3, 6 and 9. With the table for 1
    // they get its entries, and slot 4, which lies past its end, gets 0.
    EXPECT_THAT(each({0, 1, 2, 3, 4, 5}, [](int slot) { return Context::GetMagatamaEffectOpenLevel(0, slot); }),
                ElementsAre(0, 0, 3, 6, 9, 0));
    EXPECT_THAT(each({2, 3, 4}, [](int slot) { return Context::GetMagatamaEffectOpenLevel(1, slot); }),
                ElementsAre(1, 2, 0));
    EXPECT_THAT(Context::GetMatamaEffectOptionUpLevel(7), ElementsAre(4));
}

TEST(Growth, AddsUpEffectsByType) {
    std::vector<SCMagatamaEffect> totals{{3, 10}};
    const auto effect = [](int type, int val) {
        return std::make_shared<SCMagatamaEffect>(SCMagatamaEffect{type, val});
    };
    // Type 3 grows from 10 by 5 and 1 to 16, type 1 is new, and the null entry is skipped. The
    // totals come out ordered by type, so the new one stands first.
    Context::CalcMagatamaEffectValue(totals, {effect(3, 5), effect(1, 2), nullptr, effect(3, 1)});
    ASSERT_EQ(totals.size(), 2u);
    EXPECT_THAT((std::array{totals[0].type, totals[0].val, totals[1].type, totals[1].val}), ElementsAre(1, 2, 3, 16));
}

TEST(Growth, MakesRecipesWhenTheServerHasNone) {
    std::string devils;
    for (int id = 1; id <= 100; ++id) devils += (id > 1 ? ",{\"id\":" : "{\"id\":") + std::to_string(id) + "}";
    Context::SetBaseData("data2", R"({"fsn_recp": [], "dvl": [)" + devils + "]}");
    const std::vector<int> ids = Context::GetMultiFusionRecipes();
    ASSERT_EQ(ids.size(), 20u);
    EXPECT_EQ(ids.front(), 1001);
    // Ids count from 1001, so this is the second recipe: devils 5 to 8 go in and 9 comes out.
    const auto second = Context::FindMultiFusionRecipe(1002);
    EXPECT_THAT(second->ingr_id, ElementsAre(5, 6, 7, 8));
    EXPECT_THAT((std::array{second->res_id, second->mag}), ElementsAre(9, 110));

    // One devil is too few for a recipe, so the list stays empty.
    Context::SetBaseData("data2", R"({"fsn_recp": [], "dvl": [{"id": 1}]})");
    EXPECT_THAT(Context::GetMultiFusionRecipes(), ElementsAre());
}

}  // namespace
