/*
 * Tests two rules of the devil sale on data built in place: what a selection of devils is worth,
 * and which duties keep a devil from being sold. The price test fills a master with kinds and
 * grade bands and prices whole selections through priceOf. The duty test notes duties under the
 * devils' running numbers and puts the same devils to refusals, refusal and SellCheck.
 */
#include <gmock/gmock.h>

#include "game/features/devilsale/rules.h"

namespace tests {
namespace {

using namespace Ashgrove;

TEST(SaleRules, PriceADevilByTheFirstBandOfItsGrade) {
    using Game::DevilSale::Price;
    using Http::DevilSale::SCDevilSalePrice;
    Http::Array<const Http::Devil::SCBD> kinds;
    for (const int grade : {10, 20, 21}) {
        const auto kind = std::make_shared<Http::Devil::SCBD>();
        kind->id = kind->grade = grade;
        kinds.entries().push_back(kind);
    }
    Common::Context::Master master;
    master.devil = {kinds, &Http::Devil::SCBD::id};
    const auto devil = [](int grade, int archetype = 0) {
        const auto made = std::make_shared<Game::SCDevil>();
        made->id = grade;
        made->arc = archetype;
        return made;
    };
    const auto price = [&](std::vector<Game::DevilRef> devils) { return Game::DevilSale::priceOf(devils, master); };
    EXPECT_EQ(price({devil(10)}), Price()) << "without a table";

    // Grade 10 lies in both bands, and the earlier one decides. The null entry between them has to
    // be passed over.
    const Http::Array<SCDevilSalePrice> bands{std::make_shared<SCDevilSalePrice>(1, 10, 100, 0), nullptr,
                                              std::make_shared<SCDevilSalePrice>(10, 20, 200, 1)};
    master.devil_sale_data = std::make_shared<Http::DevilSale::SCDevilSaleData>(bands, 3, 2);
    EXPECT_EQ(price({devil(10)}), Price(100, 0));
    // Archetype 1 takes the factors 3 and 2: 200 * 3 = 600 and 1 * 2 = 2.
    EXPECT_EQ(price({devil(20, 1)}), Price(600, 2));
    EXPECT_EQ(price({devil(21), devil(99)}), Price()) << "no band, no kind";
    // Sums of the three: 100 + 200 + 600 and 0 + 1 + 2.
    EXPECT_EQ(price({devil(10), devil(20), devil(20, 4)}), Price(900, 3));
}

TEST(SaleRules, NameEachReasonOnceAndLetPartyMembersGo) {
    using namespace Game::DevilSale;
    using Game::Devil::Duty;
    Game::Devil::Duties duties;
    auto make = [&, uniq = 0](std::initializer_list<Duty> busy) mutable {
        const auto made = std::make_shared<Game::SCDevil>();
        made->uniq = ++uniq;
        made->is_lck = std::ranges::count(busy, Duty::Lock) > 0;
        for (const Duty duty : busy) duties.add(duty, uniq);
        return made;
    };
    const auto away = make({Duty::Party, Duty::Dispatch}), busy = make({Duty::Defence, Duty::Dungeon, Duty::Helper}),
               locked = make({Duty::Lock}), lockedToo = make({Duty::Lock});
    // The reasons come in an order of their own, not in that of the devils, and two locked ones
    // give one reason. Party and Dispatch give none.
    EXPECT_THAT(refusals({busy, locked, away, lockedToo}, duties),
                testing::ElementsAre("devil_sale_ng_lock", "devil_sale_ng_coop", "devil_sale_ng_dungeon",
                                     "devil_sale_ng_defence"));
    EXPECT_EQ(refusal(*busy, duties), "devil_sale_ng_dungeon");
    EXPECT_TRUE(SellCheck({away}, duties));
    EXPECT_FALSE(SellCheck({}, duties));
}

}  // namespace
}  // namespace tests
