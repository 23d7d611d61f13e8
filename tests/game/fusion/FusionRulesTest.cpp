/*
 * Checks the fusion rules against a small made-up set of devils, chart and recipes. The fixture
 * fills the master tables and the server's terms; a test adds owned devils with own(), adjusts the
 * terms and then asks a Manager built from both. Tests that change terms between checks build a
 * new Manager for the next answer, while those that follow a fusion or a changed recipe keep one
 * Manager, since it carries that state.
 */
#include <gmock/gmock.h>

#include "game/features/fusion/Manager.h"

namespace tests {
namespace {

using namespace Ashgrove;
using namespace Game::Fusion;
using testing::ElementsAre;
using testing::IsEmpty;

// Races 1 and 2 make race 3, two of race 1 make race 2, and nothing comes of the others.
class FusionRules : public testing::Test {
protected:
    FusionRules() {
        // The columns are id, race, grade and rarity. Kinds 32 and 33 are equal but for their id,
        // to test ties, and 51 is barred as an ingredient.
        Array<const SCBD> kinds;
        for (const auto [id, race, grade, rarity] : std::initializer_list<std::array<int, 4>>{{11, 1, 10, 1},
                                                                                              {12, 1, 60, 3},
                                                                                              {21, 2, 13, 2},
                                                                                              {22, 2, 11, 1},
                                                                                              {31, 3, 11, 1},
                                                                                              {32, 3, 20, 2},
                                                                                              {33, 3, 20, 2},
                                                                                              {41, 4, 1, 1},
                                                                                              {51, 1, 1, 1}}) {
            const auto kind = std::make_shared<SCBD>();
            std::tie(kind->id, kind->race, kind->grade, kind->rarity) = std::tuple(id, race, grade, rarity);
            kind->ingr_disable = id == 51;
            kinds.entries().push_back(kind);
        }
        master.devil = {kinds, &SCBD::id};
        // Three races wide, row by row: race 1 with 1 gives 2, race 1 with 2 gives 3. The second
        // row holds zeros, so a pair given as 2 and 1 must be looked up as 1 and 2.
        master.fusion_chart = std::make_shared<Http::Fusion::SCChart>(3, Array<int>{2, 3, 0, 0, 0, 0});
        addRecipe(1, {11, 21, 22});
        addRecipe(2, {11, 11, 21});
        addRecipe(3, {11, 21});

        terms.magn_own = 1000;
        // Rows are keyed by the ingredients' mean rarity and indexed by the result's rarity. The
        // keys 1.45 and 1.55 lie on both sides of 1.5, the mean of rarities 1 and 2, to show which
        // row wins.
        terms.mag_tbl = {std::make_shared<Http::Fusion::SCResourceTable>(1.0f, Array<int>{0, 10}),
                         std::make_shared<Http::Fusion::SCResourceTable>(1.45f, Array<int>{0, 50, 100}),
                         std::make_shared<Http::Fusion::SCResourceTable>(1.55f, Array<int>{0, 7, 7})};
        terms.result_grad_thr = {1, 20, 21};
        terms.result_grad_val = {1, 2.5f, 1000};
    }
    void addRecipe(int id, Array<int> kinds) {
        master.fusion_recipe.entries().push_back(std::make_shared<Http::Fusion::SCBDRecipe>(id, 33, kinds, 1000, 2));
    }
    // Their uniqs count from 1.
    void own(std::initializer_list<int> kinds) {
        // The devil is added first and numbered from the new size, so uniq n sits at index n - 1,
        // which devil() relies on. That holds just while no null entry or fusion has shifted the
        // stock.
        for (const int id : kinds) {
            const auto devil = std::make_shared<Game::SCDevil>(*master.devil.find(id));
            terms.stock.entries().push_back(devil);
            devil->uniq = int64_t(terms.stock.size());
        }
    }
    Game::SCDevil& devil(size_t uniq) { return *terms.stock[uniq - 1]; }
    Manager manager() const { return Manager(terms, master); }

    Common::Context::Master master;
    Http::Fusion::FusionResponse terms;
};

TEST_F(FusionRules, MakeTheLowestOfTheChartsRaceAboveTheMeanGrade) {
    const auto result = [&](int a, int b, Array<int> excluded = {}) {
        // Fusion() answers null when nothing comes of the pair; the tests see that as 0.
        const SCBD* kind = FusionChart(master, excluded).Fusion(a, b);
        return kind ? kind->id : 0;
    };
    EXPECT_EQ(result(11, 22), 31);  // grades 10 and 11 ask for 11
    EXPECT_EQ(result(21, 11), 32);  // 10 and 13 for 12; of two equal ones the first
    EXPECT_EQ(result(11, 21, {32}), 33);
    EXPECT_EQ(result(11, 21, {32, 33}), 0);
    // Grades 60 and 13 average 36.5, and the best of race 3 has grade 20.
    EXPECT_EQ(result(12, 21), 0);  // none is high enough
    // Kind 99 isn't in the master table, which gives no result rather than an error.
    EXPECT_EQ(result(11, 99), 0);
    EXPECT_EQ(FusionChart(master, {}).GetRaceType(1, 4), 0);
    // The fourth number would be read for races 1 and 4 if the column weren't checked against the
    // width of 3.
    master.fusion_chart = std::make_shared<Http::Fusion::SCChart>(3, Array<int>{2, 3, 0, 3});
    EXPECT_EQ(result(11, 41), 0);  // a race beyond the chart doesn't read the next row
}

TEST_F(FusionRules, FindEachPairOnceAndFollowAFusion) {
    // Uniqs 1 to 5 in this order. The second 11 must not produce a second pair with 21 or 22, but
    // it does allow 11 with 11. Kind 51 is of race 1 and would pair too if it weren't barred, and
    // the null entry must be passed over.
    own({21, 11, 22, 11, 51});
    terms.stock.entries().push_back(nullptr);
    terms.get_devil = {11};
    Manager rules = manager();
    EXPECT_THAT(rules.AllPair(), ElementsAre(Pair{11, 21, 32}, Pair{11, 11, 22}, Pair{11, 22, 31}));
    // A pair names kinds, and plan() turns them into owned devils: two different ones, uniqs 2 and
    // 4, even though both kinds are 11.
    EXPECT_THAT(rules.plan(Pair{11, 11, 22}).uniqs, ElementsAre(2, 4));
    EXPECT_TRUE(rules.isNewDevil(32));

    const auto made = std::make_shared<Game::SCDevil>(*master.devil.find(32));
    // The cost of 1200 exceeds the 1000 owned, and the balance stops at 0. Uniqs 1 and 2 leave the
    // stock and the new devil goes to its end.
    rules.OnFusionExec({.uniqs = {1, 2}, .cost = 1200}, made);
    EXPECT_THAT(rules.SearchResult(), ElementsAre(31));
    EXPECT_EQ(rules.GetStock().back(), made);
    EXPECT_EQ(rules.getMagnetiteOwn(), 0);
    EXPECT_FALSE(rules.isNewDevil(32));
    // Recipe 1 asks for 11, 21 and 22. The remaining 11 is uniq 4, the only 21 was used up and
    // shows as 0, and 22 is uniq 3.
    EXPECT_THAT(rules.GetRecipe(1)->uniqs, ElementsAre(4, 0, 3));
}

TEST_F(FusionRules, PriceByRarityAndGainedGrades) {
    own({11, 21, 22});
    // The result has grade 20 and the ingredients average 11.5. A gain of 8.5 is above the
    // threshold 1 but within 20, so the factor is 2.5, and 21.25 is cut to 21. The 100 comes from
    // the 1.45 row at rarity 2.
    EXPECT_EQ(manager().plan(1, 2).cost, 100 + 21);  // 8.5 grades at 2.5, by the first row that is near enough
    terms.result_grad_val = {};
    EXPECT_EQ(manager().plan(1, 2).cost, 100);
    // The row now ends before rarity 2. A missing price makes the fusion unpayable, not free.
    terms.mag_tbl[1]->tgt_rarity = {0, 50};
    EXPECT_EQ(manager().plan(1, 2).cost, Manager::UNPAYABLE);
    // These are uniqs, not kinds.
    terms.tut_ingr_devils = {1, 2};  // a lesson's own, which cost nothing, and with another the full price
    EXPECT_EQ(manager().plan(1, 2).cost, 0);
    EXPECT_EQ(manager().plan(1, 3).cost, manager().getMagnetite(devil(1), devil(3)));
}

TEST_F(FusionRules, RefuseForTheFirstReason) {
    own({11, 21});
    // Builds a new Manager each time, so that changes to the terms and devils between the checks
    // take effect.
    const auto refusal = [&](int64_t second = 2) { return manager().refusal(manager().plan(1, second)); };
    // Exactly the price worked out in the pricing test, 100 + 21, so one less is refused below. An
    // arc of 1 is still no obstacle, but 2 is.
    terms.magn_own = 121;
    devil(1).arc = 1;
    EXPECT_EQ(refusal(), "");
    terms.magn_own = 120;
    EXPECT_EQ(refusal(), "fusion_not_enough_mag");
    // From here on earlier obstacles stay in place and a new one is added each time. The answer
    // changes to the new one, which shows that it ranks above those before it.
    devil(2).arc = 2;
    EXPECT_EQ(refusal(), "fusion_because_premium");
    terms.defence_parties = {1};
    EXPECT_EQ(refusal(), "fusion_because_defence");
    terms.dungeon_parties = {2};
    EXPECT_EQ(refusal(), "fusion_because_dungeon");
    terms.helper = 1;
    EXPECT_EQ(refusal(), "fusion_because_helper");
    devil(2).is_lck = true;
    EXPECT_EQ(refusal(), "fusion_because_lock");
    // Uniq 0 stands for an empty place and outranks the lock and all the other obstacles set
    // above.
    EXPECT_EQ(refusal(0), "fusion_select_devil");
}

TEST_F(FusionRules, FillRecipesWithBasicDevilsAndNeverFuseOneTwice) {
    own({11, 11, 11, 21, 22});
    // Devil 1 is locked and devil 5 has an arc of 3, so neither is filled in automatically. Devil
    // 2 is the first 11 left.
    devil(1).is_lck = true;
    devil(2).exp = devil(4).exp = 500;
    devil(5).arc = 3;
    terms.facility = std::make_shared<Http::Facility::SCFacility>();
    // Level 5 lies beyond both two-entry lists below, and their last entries apply: 10 percent off
    // the price and 50 percent of the experience.
    terms.facility->level = 5;
    terms.mag_disc_per = {0, 10};
    terms.exp_bonus_per = {20, 50};
    Manager rules = manager();
    // Recipe 3 lists two kinds where the other recipes list three, and it isn't offered.
    EXPECT_EQ(rules.GetRecipe(3), nullptr);
    EXPECT_THAT(rules.GetRecipe(1)->uniqs, ElementsAre(2, 4, 0));
    // The recipe's 1000 less 10 percent.
    EXPECT_EQ(rules.GetRecipe(1)->mag, 900);
    // Devils 2 and 4 bring 500 each, and half of that 1000 is passed on.
    EXPECT_EQ(rules.GetResultExp({2, 4}), 500);

    // Recipe 2 needs two devils of kind 11, and its automatic filling isn't accepted until one
    // place is given to devil 3 instead of devil 2.
    EXPECT_EQ(rules.refusal(rules.plan(*rules.GetRecipe(2))), "fusion_select_devil");
    rules.ResetRecipe(2, 2, 3);
    EXPECT_EQ(rules.refusal(rules.plan(*rules.GetRecipe(2))), "");
    // Putting devil 5 into the empty place by hand is possible, but the plan is then refused for
    // its arc.
    rules.ResetRecipe(1, 0, 5);
    EXPECT_EQ(rules.refusal(rules.plan(*rules.GetRecipe(1))), "fusion_because_premium");

    // The bare call has an effect: it turns the absent list into one that is present and empty,
    // and then no recipe is offered, whereas an absent list left the master's recipes available.
    terms.recipe.entries();
    EXPECT_THAT(manager().GetRecipes(), IsEmpty());
}

TEST_F(FusionRules, ListEveryLimitButOnlyOneOfTheLevel) {
    terms.limit_level_cap = terms.limit_level = terms.limit_quest = terms.limit_dungeon = {33};
    std::vector<Limit::Kind> kinds;
    // Kind 33 is in both level lists, but the cap takes the place of the plain level limit. The
    // facility limit comes from the second argument, as the terms hold no facility here.
    for (const Limit& limit : manager().limits(33, 1)) kinds.push_back(limit.kind);
    EXPECT_THAT(kinds, ElementsAre(Limit::LevelCap, Limit::Quest, Limit::Dungeon, Limit::Facility));
    EXPECT_THAT(manager().limits(32), IsEmpty());
}

}  // namespace
}  // namespace tests
