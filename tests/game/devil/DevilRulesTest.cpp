/*
 * Checks the rules around owned devils: how lists sort, filter and remember their choices, how the
 * box merges records, how skills and archetypes change resistances, and how a pedestal fades its
 * model. The fixture loads a small set of master data, then fills the box with copies of those
 * kinds, so the data must come first. It also acts as the device, which sets the language used for
 * sorting names. Preferences live in a temporary folder, so choices don't pass from test to test.
 */
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/World.h"
#include "game/features/devil/Attribute.h"
#include "game/features/devil/Gimmick.h"
#include "game/features/devil/skills.h"
#include "game/features/devillist/Model.h"
#include "game/http/master/master.h"
#include "tests/support/TemporaryFolder.h"

namespace Ashgrove::Game {
namespace {

using DevilList::Filter;
using DevilList::Model;
using DevilList::Sort;
using testing::ElementsAre;

class DevilRules : public testing::Test, public engine::Device {
protected:
    DevilRules() {
        // By their bytes the hiragana would come before all katakana.
        Common::Context::SetBaseData("data2", R"({
            "dvl_race": [{"id": 3, "name": "a"}, {"id": 7, "name": "b"}],
            "dvl": [{"id": 10, "name": "うさぎ", "race": 3, "grade": 30, "weak": 2,
                     "skl": [{"id": 1}, {"id": 3, "is_awake": true}, {"id": 4, "is_awake": true}],
                     "arches": [{"type": 1, "id": 2}]},
                    {"id": 20, "name": "アリ", "race": 7, "grade": 10, "avoid": 1, "skl": [{"id": 2}]},
                    {"id": 30, "name": "いぬ", "race": 7, "grade": 20, "weak": 1}]})");
        Common::Context::SetBaseData("data3", R"({"dvl_skl": [
            {"id": 1, "active": {"type": 1, "attr": 2}}, {"id": 2, "active": {"type": 2}},
            {"id": 3, "passive": {"resist": [{"attr": 2, "type": 5}]}},
            {"id": 4, "passive": {"resist": [{"attr": 2, "type": 2}, {"attr": 3, "type": 1}]}}]})");
        // Devils 2 and 4 are of the same kind, and 1, 3 and 4 share a level, so sorting has ties
        // to settle. The null entry must be skipped.
        devilBox().SetOwnDevils({devil(1, 20, 5), devil(2, 10, 9), nullptr, devil(3, 30, 5), devil(4, 10, 5)}, 50);
    }
    std::string language() override { return "ja"; }

    static DevilRef devil(int64_t uniq, int kind, int level = 1) {
        // Copies the master record, so each call gives a devil of its own that can be changed
        // without touching its kind.
        const auto devil = std::make_shared<SCDevil>(*Common::Context::FindDevil(kind));
        devil->uniq = uniq;
        devil->lv = level;
        return devil;
    }
    static std::vector<int64_t> uniqsOf(const Devils& devils) {
        std::vector<int64_t> uniqs;
        for (const SCDevil& devil : devils) uniqs.push_back(devil.uniq);
        return uniqs;
    }

    TemporaryFolder folder;
    engine::Preferences preferences{folder.path / "preferences.xml"};
};

TEST_F(DevilRules, ListsAreSortedAndFiltered) {
    // Only this devil has an archetype, which is what the case with Filter::Other looks for.
    devilBox().FindOwnDevil(3)->arc = 2;
    const auto only = [](Filter tab, int mask) { return SortFilter::Choice{0, int(tab), mask, true}; };
    // An unknown sort such as 99 goes by kind, and within a kind the newer devil comes first: 4,
    // 2, 1, 3. Ties in level and grade end the same way. In the race filter the bits follow the
    // order of the race list, so 0b10 means the second one, id 7. An unknown filter lets
    // everything through.
    const std::pair<SortFilter::Choice, std::vector<int64_t>> cases[] = {
        {{int(Sort::Order)}, {4, 3, 2, 1}},
        {{int(Sort::Lv)}, {2, 4, 1, 3}},
        {{int(Sort::Grade)}, {4, 2, 3, 1}},
        {{.sortIndex = int(Sort::Name), .ascend = true}, {1, 3, 4, 2}},
        {{.sortIndex = int(Sort::Num), .ascend = true}, {1, 3, 4, 2}},
        {{99}, {4, 2, 1, 3}},
        {only(Filter::Race, 0b10), {1, 3}},
        {only(Filter::Attr, 0b1001), {1, 2, 4}},
        {only(Filter::Skill, 1 << 11), {2, 4}},
        {only(Filter::Skill, 1 << 8 | 1 << 2), {1}},
        {only(Filter::Other, 0b100), {3}},
        {only(Filter(9), 1), {1, 2, 3, 4}}};
    Model list("test");
    for (const auto& [choice, expected] : cases) {
        list.choices.set(choice);
        list.SortAndFilter();
        EXPECT_EQ(uniqsOf(list.Devils()), expected) << choice.sortIndex << ' ' << choice.filterType;
    }
}

TEST_F(DevilRules, EachListRemembersItsOwnChoices) {
    Model("box").choices.set({.sortIndex = 77, .filterIndex = 4, .ascend = true});
    // The unknown sort 77 is stored as 0; the default of -1 shows that something was really
    // written.
    EXPECT_EQ(preferences.integer("DevilOrderbox", -1), 0);
    EXPECT_EQ(Model("sale", Sort::Grade).choices.get(), SortFilter::Choice{int(Sort::Grade)});

    Model box("box");
    // A new model under the same name gets the filter back, whereas "sale" above still had its own
    // default.
    EXPECT_TRUE(box.choices.EnableFilter());
    // Called for its effect: afterwards the list sorts by level.
    box.choices.SortName();
    EXPECT_EQ(box.SortIndex(), Sort::Lv);
}

TEST_F(DevilRules, ItemsAndChosenDevilsStandFirst) {
    Model list("test");
    list.items = {devil(9, 30)};
    list.top = 2;
    list.SortAndFilter();
    // Items come first, then the devil marked as top, then the rest from the newest down.
    EXPECT_THAT(uniqsOf(list.Devils()), ElementsAre(9, 2, 4, 3, 1));
    list.SortSelected(std::vector<int64_t>{1, 3});
    // The chosen ones move to the front but keep their order in the list, so 3 stands before 1
    // although 1 was named first.
    EXPECT_THAT(uniqsOf(list.Devils()), ElementsAre(3, 1, 9, 2, 4));
    EXPECT_EQ(list.GetOrderedDevilsWith(devil(8, 10))[0]->uniq, 8);
}

TEST_F(DevilRules, TheBoxCountsWhatComesAndGoes) {
    // Adding never overwrites: devil 1 is already there and keeps level 5 instead of 70.
    devilBox().AddOwnDevils({devil(1, 20, 70), devil(5, 20)});
    // Updating changes devil 2 and takes in the unknown 6.
    devilBox().UpdateOwnDevils({devil(2, 10, 33), devil(6, 20)});
    // Devil 99 isn't in the box, and that is no error.
    devilBox().RemoveOwnDevils(std::vector<int64_t>{3, 99});
    // An empty list is ignored together with its limit, so the maximum stays 50.
    devilBox().SetOwnDevils({}, 1);
    EXPECT_THAT(uniqsOf(Devils(devilBox().OrgDevils())), ElementsAre(1, 2, 4, 5, 6));
    EXPECT_EQ(std::pair(devilBox().DevilNum(), devilBox().DevilMax()), std::pair(5, 50));
    EXPECT_EQ(std::pair(devilBox().FindOwnDevil(1)->lv, devilBox().FindOwnDevil(2)->lv), std::pair(5, 33));
}

TEST_F(DevilRules, TheBoxHasOneRecordForEachDevil) {
    const DevilRef held = devilBox().FindOwnDevil(2);
    held->is_lck = held->is_new = true;
    held->hp_bns = 3;
    const DevilRef grown = devil(2, 10, 33);
    devilBox().UpdateOwnDevils({grown});
    // The box writes into the record it already has, so whoever holds it sees the new level. Both
    // flags survive an update, while the bonus of 3 falls to 0.
    EXPECT_EQ(std::tuple(held->lv, held->is_lck, held->is_new, held->hp_bns), std::tuple(33, true, true, 0));

    grown->mgtms = {std::make_shared<Http::Magatama::SCMagatama>()};
    // With a magatama attached, a bonus of 0 no longer overwrites: the first round sets 5 and the
    // second leaves it.
    for (const int bonus : {5, 0}) {
        grown->hp_bns = bonus;
        devilBox().UpdateOwnDevils({grown});
        EXPECT_EQ(held->hp_bns, 5);
    }

    const Devils all{devil(7, 20), devil(2, 10, 34)};
    devilBox().SetOwnDevils(all, 50);
    // Setting the whole box also keeps the old record and puts it into the caller's list. Unlike
    // an update, it takes over both flags, and devils that aren't in the list are dropped.
    EXPECT_EQ(all[1], held);
    EXPECT_EQ(std::tuple(held->lv, held->is_lck, held->is_new), std::tuple(34, false, false));
    EXPECT_THAT(uniqsOf(Devils(devilBox().OrgDevils())), ElementsAre(7, 2));
}

TEST_F(DevilRules, AwakeningOpensSkillsWhoseStrongestResistanceWins) {
    const DevilRef hare = devil(1, 10);
    // Two of the three skills need awakening, so only one counts so far.
    EXPECT_EQ(Devil::GetSkills(*hare, false).size(), 1u);
    EXPECT_THAT(Devil::ApplySkillResist(*hare), ElementsAre(Attribute::Fire, 0, 0, 0, 0));
    hare->is_awk = true;
    // Skill 3 gives Fire type 5 and skill 4 gives it type 2. The higher one wins and replaces the
    // inborn weakness, so Fire moves from the first place to the fifth, and Ice enters the first
    // with type 1.
    EXPECT_THAT(Devil::ApplySkillResist(*hare), ElementsAre(Attribute::Ice, 0, 0, 0, Attribute::Fire));

    hare->arc = 1;
    const auto slots = Devil::slotsWithArchetype(*hare);
    // The archetype's skill 2 stands in for skill 3 in the returned slots only; the devil's own
    // list stays as it was.
    EXPECT_EQ(std::pair(slots[1].skill->id, slots[2].skill->id), std::pair(2, 4));
    EXPECT_EQ(hare->skl[1]->id, 3);
}

TEST_F(DevilRules, FindingEverySpecialResistanceTellsTheRest) {
    using namespace Devil;
    const DevilRef hare = devil(1, 10);
    EXPECT_EQ(knownAttributes(*hare, isAnalysed), 0);
    EXPECT_EQ(knownAttributes(*hare, isAnalysed | Attribute::Ice), Attribute::Ice);
    // Without the isAnalysed mark nothing is hidden. With it, Fire is the only attribute this
    // devil treats specially, so finding it reveals all the others as ordinary.
    for (const int analysed : {0, isAnalysed | Attribute::Fire, -1})
        EXPECT_EQ(knownAttributes(*hare, analysed), allKnown);
}

TEST(Pedestal, FadesItsDevilAfterTheWaitAndStopsWhereItIs) {
    engine::World world;
    const auto pedestal = Node::create("pedestal")->add<Devil::Gimmick>();
    const auto model = Node::create("devil", &pedestal->node());
    // A reference, so the checks below read the list that the renderer holds at that time.
    auto& materials = model->add<engine::MeshRenderer>()->materials;
    materials = {std::make_shared<engine::Material>("standard"), std::make_shared<engine::Material>("particle")};
    materials[1]->set("_Color", glm::vec4(0.8f));
    const auto pass = [&](float seconds) {
        // Small steps let the wait and the fade run as they would over many frames.
        for (; seconds > 0; seconds -= 0.005f) world.step(0.005f);
    };
    pedestal->ChangeMaterials(model);
    pedestal->ShowDevil(0, 5);
    pedestal->HideDevil(0.5f, 1);
    // Still within the wait of 1 s, so nothing has faded.
    pass(0.9f);
    EXPECT_EQ(materials[0]->get<float>("_Fade"), 1);
    pass(0.6f);
    pedestal->ResetFade();
    // Two more seconds must change nothing, because ResetFade stops the fade halfway and doesn't
    // undo it.
    pass(2);
    EXPECT_NEAR(materials[0]->get<float>("_Fade"), 0.5f, 0.1f);
    // This material fades through its alpha and starts from its own value: 0.8 * 0.5 = 0.4.
    EXPECT_NEAR(materials[1]->get<glm::vec4>("_Color").a, 0.4f, 0.1f);

    pedestal->HideDevil(0.5f, 0);
    pedestal->CloseDevil();
    pass(1.3f);
    // Closing ends with the model switched off and shrunk to nothing, even though a fade was
    // started just before.
    EXPECT_FALSE(model->isActive());
    EXPECT_EQ(model->localScale(), glm::vec3(0));
}

}  // namespace
}  // namespace Ashgrove::Game
