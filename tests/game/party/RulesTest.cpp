/*
 * Checks the rules for putting parties together and for listing helpers. Small builders create
 * devils and a model whose party and summoner lists match by number, and the tests compare speeds,
 * turn order, chosen parties, bans and sorted helpers with worked results. Null entries are mixed
 * into the lists, because empty places are normal there and must neither count nor break a rule.
 */
#include <gmock/gmock.h>

#include "game/features/helper/order.h"
#include "game/features/party/Model.h"

namespace {

using namespace Ashgrove;
using namespace Game::Party;
using testing::ElementsAre;

// The agility also serves as uniq, so equally swift devils can't be told apart by number, and a
// test has to compare the references themselves.
Game::DevilRef withAgility(int agility) {
    const auto devil = std::make_shared<Game::SCDevil>();
    devil->uniq = devil->agi = agility;
    return devil;
}

// Party n is led by summoner 10 n.
Model withParties(int count) {
    Model model;
    for (int number = 1; number <= count; ++number) {
        model.parties.entries().push_back(std::make_shared<SCParty>(number, 10 * number));
        // A null after each party means that an index in the list is not the party's number.
        model.parties.entries().push_back(nullptr);
        model.summoners.entries().push_back(std::make_shared<Http::Summoner::SCSummoner>(10 * number));
    }
    return model;
}

TEST(PartyRules, SpeedIsAHundredTimesTheMeanAgilityWithWhatStonesAdd) {
    Party party{.devils = {withAgility(50), nullptr, withAgility(75)}};
    // The empty place doesn't count: (50 + 75) / 2 * 100 = 6250.
    EXPECT_EQ(party.speed(), 6250);
    const auto stone = std::make_shared<Http::Magatama::SCMagatama>();
    // An effect of kind 15 adds 20 percent to its wearer's agility: 50 becomes 60, and (60 + 75) /
    // 2 * 100 = 6750.
    stone->effs = {std::make_shared<Http::Magatama::SCMagatamaEffect>(15, 20)};
    party.devils[0]->mgtms = {nullptr, stone};
    EXPECT_EQ(party.speed(), 6750);
    // A speed set for the battle replaces the calculation entirely.
    party.battleSpeed = 312;
    EXPECT_EQ(party.speed(), 312);
    // Without a devil there is no mean to take, and the speed is 0.
    EXPECT_EQ(Party{.devils = {nullptr}}.speed(), 0);
}

TEST(PartyRules, EquallySwiftDevilsShareTheirPlace) {
    const Party party{.devils = {withAgility(40), withAgility(50), nullptr, withAgility(50)}};
    // A place is one more than the number of swifter devils: both with 50 are first and the one
    // with 40 is third, not second. An empty slot has place 0.
    EXPECT_THAT((std::array{party.placeInTurn(0), party.placeInTurn(1), party.placeInTurn(2), party.placeInTurn(3)}),
                ElementsAre(3, 1, 0, 1));
    // Ties act in slot order, and empty slots are left out.
    EXPECT_THAT(party.actingOrder(), ElementsAre(party.at(1), party.at(3), party.at(0)));
}

TEST(PartyRules, NoPartyStandsInBothSlots) {
    // What is remembered are summoner ids, and what is chosen are party numbers, with 0 for an
    // empty slot. A remembered party keeps its slot even when an earlier slot needs a substitute:
    // {99, 10} gives 2 and 1. A repeated one is used once, so {20, 20} also gives 2 and 1, and
    // with one party owned the second slot stays empty.
    const struct {
        int owned;
        std::vector<int> remembered, chosen;
    } cases[] = {{3, {0, 0}, {1, 2}},   {3, {30, 10}, {3, 1}}, {3, {20, 0}, {2, 3}}, {3, {99, 10}, {2, 1}},
                 {2, {20, 20}, {2, 1}}, {1, {0, 0}, {1, 0}},   {0, {10}, {0}}};
    for (const auto& [owned, remembered, chosen] : cases) {
        std::vector<int> numbers;
        for (const PartyRef& party : withParties(owned).chooseParties(remembered))
            numbers.push_back(party ? party->idx : 0);
        EXPECT_EQ(numbers, chosen);
    }
}

TEST(PartyRules, ALimitBarsTheListedOrAllOthers) {
    Model model = withParties(2);
    model.limit_smn_ids = {10};
    // Type 0 bars nobody, 1 bars the listed summoner 10 and thus party 1, and 2 bars those not
    // listed and thus party 2.
    for (const auto& [type, first, second] : {std::tuple(0, false, false), {1, true, false}, {2, false, true}}) {
        model.limit_type = type;
        EXPECT_EQ(model.isBarred(*model.GetParty(1)), first);
        EXPECT_EQ(model.isBarred(*model.GetParty(2)), second);
    }
}

TEST(HelperOrder, TheSocietyComesFirstAndThoseWhoRestLast) {
    Game::Helper::Helpers helpers{nullptr};
    // The negative id belongs to the society's helper, which leads although it is locked. The
    // other locked one goes last despite the highest level.
    for (const auto& [id, level, isLocked] :
         {std::tuple(1, 90, true), {2, 10, false}, {3, 30, false}, {-1, 20, true}, {4, 10, false}}) {
        const auto owner = std::make_shared<Http::Friend::SCFriend>(id);
        owner->helper = std::make_shared<Http::Devil::SCDevilSimple>(1, 1, 1, level);
        helpers.push_back(std::make_shared<Http::Party::SCHelper>(0, isLocked, owner));
    }
    const auto owners = [&](Game::SortFilter::Choice choice) {
        std::vector<int> ids;
        for (const auto& helper : Game::Helper::sorted(helpers, choice)) ids.push_back(helper->friend_->user_id);
        return ids;
    };
    // Helpers 2 and 4 share level 10 and keep their given order in both directions, so descending
    // isn't simply the ascending list reversed. The first and last places don't depend on the
    // direction.
    EXPECT_THAT(owners({.ascend = true}), ElementsAre(-1, 2, 4, 3, 1));
    EXPECT_THAT(owners({.ascend = false}), ElementsAre(-1, 3, 2, 4, 1));
    // A sort index of 7 leaves the middle ones as they were given.
    EXPECT_THAT(owners({.sortIndex = 7}), ElementsAre(-1, 2, 3, 4, 1));
}

}  // namespace
