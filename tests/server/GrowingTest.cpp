/*
 * Checks how devils are strengthened, evolved, awakened and fused, from both ends. Some tests call
 * the client's own sums and choices with terms made by hand; others send requests and look at what
 * the server has changed, and one compares the preview with the reply. Where the client's sums are
 * called directly, a `GameServer::Rules` is held in scope. Lessons lend the player devils, and the
 * later tests follow these until they are used, locked or replaced on the next day.
 */
#include "game/features/fusion/Chart.h"
#include "game/features/growth/enhancing.h"
#include "game/features/growth/evolving.h"
#include "game/http/battle/messages.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/devil/messages.h"
#include "game/http/fusion/messages.h"
#include "game/http/master/growth.h"
#include "server/MasterData.h"
#include "tests/server/SeasonedClient.h"

namespace Ashgrove::Http {
namespace {

namespace Define = Ashgrove::Server::Define;
namespace Refused = Define::ResCode;
namespace Ways = Ashgrove::Game::Growth;
using Ashgrove::Game::DevilRef;

class Growing : public SeasonedClient {
protected:
    // Kinds: the first three have the rarity 1 and the races 18, 13 and 20, the next two the rarity 2, the last 3.
    static constexpr int emberling = 101, hare = 102, imp = 144, golem = 103, lantern = 104, hound = 109;
    static constexpr int moss = 22100, core = 26200;  // devil items

    // Fills the places that aren't given with null, up to the five slots of a selection.
    static Ways::Selection chosen(const DevilRef& base, std::vector<DevilRef> materials = {}) {
        materials.resize(Ways::Enhancing::SLOTS);
        return {base, std::move(materials)};
    }
    static auto pieces(int item, int number, int kind, int value) {
        return std::make_shared<Item::SCDevilItem>(Item::SCItem{item, number}, kind, Ways::Enhancing::ITEM_TYPE, value);
    }
    // Says what it has cost.
    int enhance(int64_t base, int64_t material) {
        const int macca = own->macca;
        // The reply tells what is left, not the price, so the macca is noted before the request
        // and the difference returned.
        return macca -
               ask<Enhance::EnhanceExecRequest>(base, Array<int64_t>{material}, Array<int>(), Array<int>())->money;
    }
    Enhance::EnhanceResponse terms;
};

TEST_F(Growing, CountsExperienceAndMaccaInSinglePrecision) {
    const GameServer::Rules rules;
    const auto base = give(emberling, 3), kin = give(emberling, 15), stranger = give(hare, 15);
    terms.rare_tbl = {10};
    terms.cost_tbl = {25, 600};
    terms.lv_bns = 20, terms.race_bns = 25, terms.fac_discount = 16;
    EXPECT_EQ(Ways::Enhancing::PlusExp(terms, {}, chosen(base, {kin})), 15);
    // Without the bonus for the same race: 12, and a quarter more is the 15 above.
    EXPECT_EQ(Ways::Enhancing::PlusExp(terms, {}, chosen(base, {stranger})), 12);
    // Three levels at 25 are 75, and 16 percent less would be exactly 63. In single precision the
    // product falls just short of that and is cut to 62. Sums in double precision could give
    // another price than the server takes.
    EXPECT_EQ(Ways::Enhancing::Cost(terms, chosen(base, {kin})), 62);
    EXPECT_FALSE(Ways::Enhancing::Cost(terms, chosen(base, {give(golem)}))) << "beyond the experience table";
    // Leaves room for 4 more points below the top level, so the gain of 15 is cut to 4.
    base->exp = Common::Context::GetExpFloor(Common::Context::GetDevilMaxLevel(1)) - 4;
    EXPECT_EQ(Ways::Enhancing::PlusExp(terms, {}, chosen(base, {kin})), 4);

    const Evolve::EvolveResponse evolving{terms};
    // Again just below a whole number: 84 percent of 1200 is 1008. The hound below has the rarity
    // 3, for which the two rows of costs have no entry.
    EXPECT_EQ(Ways::Evolving::Cost(evolving, give(golem)), 1007);
    EXPECT_FALSE(Ways::Evolving::Cost(evolving, give(hound)));
}

TEST_F(Growing, TellsPiecesFromDevilsAndFromEachOther) {
    const GameServer::Rules rules;
    const auto base = give(golem), owned = give(hare);
    terms.rare_tbl = {10};
    terms.devil_item = {pieces(1, 3, hare, 300), pieces(2, 1, hare, 50)};
    Ways::Stock stock(terms, Ways::Enhancing::ITEM_TYPE);
    const auto entries = stock.itemEntries();
    // Gives the piece the same number as a devil that the player owns. Whatever compares by `uniq`
    // alone would now mix them up, in the selection as well as in the duties.
    entries[0]->uniq = owned->uniq;
    EXPECT_EQ(chosen(base, {entries[0]}).slotOf(*owned), -1);
    stock.duties.add(Ways::Duty::Helper, owned->uniq);
    EXPECT_EQ(Ways::Enhancing::refuseMaterial(stock.duties, *owned), "enhance_because_helper");
    EXPECT_FALSE(Ways::Enhancing::refuseMaterial(stock.duties, *entries[0]));

    const auto selection = chosen(base, {entries[1], entries[0], owned, entries[0]});
    // Two pieces of 300, one of 50 and 10 for the hare itself make 660.
    EXPECT_EQ(Ways::Enhancing::PlusExp(terms, stock, selection), 660);
    // Devils and pieces travel apart: devils by their numbers, with zeros up to five, and pieces
    // summed up by item in the order of their first appearance. Item 2 comes first with one, then
    // item 1 with two.
    const auto sent = selection.feeding(true);
    EXPECT_THAT(sent.ingredient_devils, testing::ElementsAre(owned->uniq, 0, 0, 0, 0));
    EXPECT_THAT(sent.devil_item_id, testing::ElementsAre(2, 1));
    EXPECT_THAT(sent.devil_item_num, testing::ElementsAre(1, 2));
    // Of three pieces of item 1 one remains; item 2 had a single one and disappears from the
    // stock.
    stock.spend(selection);
    EXPECT_EQ(stock.item(1)->num, 1);
    EXPECT_FALSE(stock.item(2));
}

TEST_F(Growing, PicksWhatIsMissedLeastUntilTheTopLevel) {
    const GameServer::Rules rules;
    const auto base = give(emberling), far = give(hare), near = give(imp), older = give(imp, 2), locked = give(imp),
               busy = give(imp);
    locked->is_lck = true;
    terms.rare_tbl = {10, 10, 10};
    terms.parties = {busy->uniq};
    terms.devil_item = {pieces(1, 1, hound, 5)};
    const Ways::Stock stock(terms, Ways::Enhancing::ITEM_TYPE);
    const DevilRef piece = stock.itemEntries()[0];
    const Ashgrove::Game::Devils list{base, give(emberling), give(hound), locked, busy, older, far, near, piece};

    auto selection = chosen(base, {locked});
    Ways::Enhancing::pickMaterials(terms, stock, list, selection);
    // The earlier choice is replaced. The piece goes first, then devils of level 1, then the older
    // one. Among equals the nearer race wins: the base has 18, so the imp's 20 comes before the
    // hare's 13. The base, its own kind, the rare hound, the locked devil and the one in a party
    // stay out.
    EXPECT_THAT(selection.slots, testing::ElementsAre(piece, near, far, older, nullptr));
    base->exp = Common::Context::GetExpFloor(Common::Context::GetDevilMaxLevel(1)) - 6;
    Ways::Enhancing::pickMaterials(terms, stock, list, selection);
    // Six points are missing: the piece gives 5 and the first devil 10, so a third would be
    // wasted.
    EXPECT_EQ(selection.count(), 2);
}

TEST_F(Growing, IsTaughtWithDevilsThatComeOnceADay) {
    own->pendingTutorials = {Define::Tutorial::INGAME_BUILDUP_ENHANCE};
    const auto open = [&] { return ask<Enhance::EnhanceRequest>(); };
    const auto devils = open()->tut_ingr_devils;
    ASSERT_EQ(devils.size(), 2u);
    // Opening the screen again on the same day lends the same two, not another pair.
    EXPECT_EQ(open()->tut_ingr_devils[1], devils[1]);
    GameServer::removeDevil(*own, devils[1]);
    EXPECT_FALSE(open()->igt) << "whoever sells them would get rich";
    EXPECT_EQ(own->lent.size(), 1u);

    nextDay();
    // The devil that is left is kept, and only the removed one is made up for, so two are lent
    // again.
    EXPECT_EQ(open()->tut_ingr_devils[0], devils[0]);
    EXPECT_EQ(own->lent.size(), 2u);
    own->pendingTutorials.clear();
    EXPECT_TRUE(open()->tut_ingr_devils.empty());
}

TEST_F(Growing, ThatIsRefusedChangesNothing) {
    using Uniqs = Array<int64_t>;
    using Numbers = Array<int>;
    const int64_t young = give(golem)->uniq, ripe = give(golem, 30)->uniq, spare = give(lantern)->uniq,
                  small = give(hare)->uniq, awake = own->devils[1]->uniq, wanderer = own->devils[4]->uniq;
    own->parties[1]->is_gd = true;
    const auto enhance = [&](int code, int64_t base, const Uniqs& devils, int pieces = 0) {
        expectRefusal<Enhance::EnhanceExecRequest>(code, base, devils, Numbers{moss}, Numbers{pieces});
    };
    // `ripe` is at its top level and can't take any more experience.
    enhance(Refused::CARD_EXP_ADD_ERROR, ripe, {spare});
    enhance(Refused::CARD_ENHANCE_MATERIAL_NOT_SELECTED, young, {0, 0});
    // One devil and five pieces need six slots, but there are five.
    enhance(Refused::CARD_ENHANCE_MATERIAL_CARDS_EXCEEDS_UPPER_LIMIT, young, {spare}, 5);
    // Eleven pieces are too many for the slots as well, yet the answer is about the stock, which
    // is therefore judged first.
    enhance(Refused::CARD_ENHANCE_MATERIAL_ITEMS_INSUFFICIENT, young, {}, 11);
    enhance(Refused::CARD_CANNOT_LEARN_HELPER, young, {own->helper});
    enhance(Refused::CARD_CANNOT_CONSUME_DEFENSE, young, {awake});
    enhance(Refused::CARD_CANNOT_COMBINE_GATE_PLAYING, young, {wanderer});

    const auto evolve = [&](int code, int64_t base, const Uniqs& devils) {
        expectRefusal<Evolve::EvolveExecRequest>(code, base, devils, Numbers{core}, Numbers{1});
    };
    evolve(Refused::CARD_CANNOT_EVOLVE_LEVEL, young, {spare});
    evolve(Refused::CARD_CANNOT_EVOLVE_LIMIT, own->devils[12]->uniq, {spare});
    evolve(Refused::CARD_CANNOT_EVOLVE_LESS, ripe, {});
    evolve(Refused::CARD_CANNOT_EVOLVE_LESS, ripe, {small});

    expectRefusal<Awaken::AwakenExecRequest>(Refused::CARD_CANNOT_AWAKE_ALREADY_AWAKE, awake, 1);
    expectRefusal<Awaken::AwakenExecRequest>(Refused::CARD_CANNOT_AWAKE_GATE_PLAYING, wanderer, 1);
    // Comes last, so that the other refusals of evolving are tried while the facility is open.
    own->locks.insert(Ashgrove::Server::Define::LockMenu::FACILITY_BUILDUP_EVOLVE);
    evolve(Refused::FACILITY_LOCK, ripe, {spare});
}

// Also a devil of a player who has come back after a change of the master data.
TEST_F(Growing, HasTheSkillsAndValuesOfItsKindNow) {
    // The copy is taken before the damage and shows what the devil should be again.
    const DevilRef devil = give(143), made = GameServer::copyOf(*devil);
    devil->skl[2]->id = devil->patk = 0;
    // The same skill in two places: the fourth has to go back to what the kind has, while the
    // fifth is the learned one and stays.
    devil->skl[3]->id = devil->skl[4]->id = 421;  // the last has been learned
    const DevilRef pupil = give(139);             // has learned what its kind has by itself now
    // Puts the kind's own skill into the learned place. After the login it must not be there
    // twice, so the third place stays empty.
    std::swap(pupil->skl[2]->id, pupil->skl[4]->id);
    const auto stone = GameServer::addStone(*own, 304, 9);
    const int raisesAttack = Define::Game::MAGATAMA_EFFECT_PHY_ATK_MUL;
    stone->uniq = 5 * stone->uniq + 3, stone->effs[4]->type = raisesAttack;
    // Sets the devils right by the present master data; the changes have to be made before it. The
    // stone's changed effect must come through untouched.
    logIn();
    EXPECT_EQ(stone->effs[4]->type, raisesAttack);
    EXPECT_EQ(pupil->skl[2]->id, 0);
    EXPECT_EQ(devil->patk, made->patk);
    EXPECT_EQ(devil->skl[2]->id, made->skl[2]->id);
    EXPECT_EQ(devil->skl[3]->id, made->skl[3]->id);
    EXPECT_EQ(devil->skl[4]->id, 421);
}

TEST_F(Growing, GivesWhatThePreviewPromisedAndShowsInTheNextBattle) {
    const DevilRef fighter = own->devils[0], spare = give(hare, 7);
    const int exp = fighter->exp, attack = fighter->patk, macca = own->macca;
    const auto told = ask<Enhance::EnhanceRequest>();
    const Ways::Stock stock(*told, Ways::Enhancing::ITEM_TYPE);
    const auto [plusExp, cost] = [&] {
        const GameServer::Rules rules;
        // The last entry has to be the item 22300, as two of that are sent below; otherwise
        // preview and request would be about different things.
        const DevilRef piece = stock.itemEntries().back();
        const auto selection = chosen(fighter, {spare, piece, piece});
        return std::pair(Ways::Enhancing::PlusExp(*told, stock, selection), *Ways::Enhancing::Cost(*told, selection));
    }();
    game.luck = 1;
    const auto reply =
        ask<Enhance::EnhanceExecRequest>(fighter->uniq, Array<int64_t>{spare->uniq}, Array<int>{22300}, Array<int>{2});
    EXPECT_EQ(reply->result_devil->exp, exp + plusExp);
    EXPECT_EQ(reply->money, macca - cost);

    const auto battle = ask<Battle::BattleEntryRequest>(10101, 1, 0, 0);
    // The battle must use the raised attack of the reply, not one kept from before.
    EXPECT_EQ(battle->parties[0]->devils[0]->patk, reply->result_devil->patk);
    EXPECT_GT(reply->result_devil->patk, attack);
}

// Anything else costs what it always does, and the free time stays.
TEST_F(Growing, IsFreeForTheLessonsOwnDevilsOnly) {
    own->pendingTutorials = {Define::Tutorial::INGAME_BUILDUP_ENHANCE, Define::Tutorial::INGAME_FUSION};
    const auto lesson = ask<Enhance::EnhanceRequest>()->tut_ingr_devils;
    EXPECT_GT(enhance(give(hare)->uniq, give(imp)->uniq), 0);
    // One lent devil isn't enough: with a material of the player's own it costs macca, and the
    // lesson stays open.
    EXPECT_GT(enhance(lesson[0], give(imp)->uniq), 0);
    EXPECT_TRUE(own->pendingTutorials.contains(Define::Tutorial::INGAME_BUILDUP_ENHANCE));
    nextDay();
    const auto next = ask<Enhance::EnhanceRequest>()->tut_ingr_devils;
    EXPECT_NE(next[0], lesson[0]) << "the player has fed this one";
    // Both are lent, so this one is free, and it finishes the lesson.
    EXPECT_EQ(enhance(next[0], next[1]), 0);
    EXPECT_FALSE(own->pendingTutorials.contains(Define::Tutorial::INGAME_BUILDUP_ENHANCE));

    own->magnetite = 100;
    const auto fused = ask<Fusion::FusionRequest>()->tut_ingr_devils;
    const auto result = [&] {
        const GameServer::Rules rules;
        const auto kind = [&](int64_t uniq) { return GameServer::findDevil(*own, uniq)->id; };
        // The request has to name the result, so it is worked out from the two kinds as the client
        // would do it.
        return Ashgrove::Game::Fusion::FusionChart(Common::Context::master(), {})
            .Fusion(kind(fused[0]), kind(fused[1]));
    }();
    ASSERT_TRUE(result);
    EXPECT_TRUE(ask<Fusion::FusionExecRequest>(fused[0], fused[1], result->id));
    EXPECT_EQ(own->magnetite, 100);
    EXPECT_THAT(own->pendingTutorials, testing::IsEmpty());
}

// Wherever they are still shown, the player can do with them what they like.
TEST_F(Growing, LendsDevilsThatTakeNoRoomUntilTheyAreUsed) {
    own->pendingTutorials = {Define::Tutorial::INGAME_BUILDUP_ENHANCE};
    const size_t owned = own->devils.size();
    const auto told = ask<Enhance::EnhanceRequest>();
    const int64_t lent = told->tut_ingr_devils[0];
    // The two lent devils are shown on this screen only and don't count as owned; the evolving
    // screen doesn't know them yet.
    EXPECT_EQ(told->stock.size(), owned + 2);
    EXPECT_EQ(ask<Evolve::EvolveRequest>()->stock.size(), owned);
    EXPECT_EQ(own->devils.size(), owned);
    // Locking counts as use: the lent devil moves into the player's own list and is then found on
    // other screens too.
    ask<Devil::DevilLockRequest>(lent, 1);
    EXPECT_EQ(own->devils.size(), owned + 1);
    EXPECT_TRUE(ask<Evolve::EvolveRequest>()->stock.find(&Devil::SCDevil::uniq, lent));
}

TEST_F(Growing, LeavesThePlayerWhatTheyHaveEverLocked) {
    own->pendingTutorials = {Define::Tutorial::INGAME_BUILDUP_ENHANCE};
    for (const size_t place : {0, 1}) {
        const auto devils = ask<Enhance::EnhanceRequest>()->tut_ingr_devils;
        ASSERT_EQ(devils.size(), 2u);
        // Locked and unlocked at once. The devil is free again but remains the player's, so the
        // lesson isn't offered that day and feeding costs macca, whichever of the two it was.
        for (const bool locks : {true, false}) ask<Devil::DevilLockRequest>(devils[place], locks);
        EXPECT_FALSE(ask<Enhance::EnhanceRequest>()->igt) << place;
        EXPECT_GT(enhance(devils[0], devils[1]), 0) << place;
        nextDay();
    }
}

}  // namespace
}  // namespace Ashgrove::Http
