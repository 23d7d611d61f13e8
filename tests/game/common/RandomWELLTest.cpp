/*
 * Checks RandomWELL against fixed numbers, so that a seed gives the same draws as on the server.
 * Most tests go on with one generator through several checks, which makes each expected value
 * depend on the number of draws before it. Adding, removing or reordering a draw therefore shifts
 * all that follow until the next srand.
 */
#include "game/common/numbers/RandomWELL.h"

#include <gmock/gmock.h>

using Ashgrove::Common::RandomWELL;
using testing::ElementsAre;

namespace {

// The expected numbers come from a separate program that follows the published description of the generator.

template <class Draw>
auto draws(int count, Draw draw) {
    std::vector<decltype(draw())> drawn;
    while (count-- > 0) drawn.push_back(draw());
    return drawn;
}

TEST(RandomWELL, DrawsTheServersNumbers) {
    RandomWELL random;
    // Without an argument srand returns the seed in use, here the default one.
    EXPECT_EQ(random.srand(), 12345678);
    EXPECT_THAT(draws(3, [&] { return random.rand_(); }), ElementsAre(0x50FD46D6, 0x7ABFF0DE, 0xAEE5BF2B));
    random.srand(1);
    EXPECT_THAT(draws(3, [&] { return random.rand_(); }), ElementsAre(0xD175C174, 0x2EA951A1, 0x2E7C0E27));
    // Three numbers were drawn before, so this is the thousandth from seed 1.
    EXPECT_EQ(draws(997, [&] { return random.rand_(); }).back(), 0x30DDA9AB);
    random.srand(-1);
    // The sign bit of the seed is dropped, so -1 becomes the largest positive int.
    EXPECT_EQ(random.srand(), 0x7FFFFFFF);
}

TEST(RandomWELL, DrawsInsideItsRanges) {
    RandomWELL random(20200101);
    EXPECT_THAT(draws(8, [&] { return random.Range(-3, 3); }), ElementsAre(1, 0, -1, 1, 0, 0, 1, 0));
    EXPECT_THAT(draws(8, [&] { return random.Range(10, 20); }), ElementsAre(16, 16, 13, 10, 12, 11, 14, 17));
    EXPECT_THAT(draws(2, [&] { return random.Range(0.5f, 2.0f); }), ElementsAre(1.0673778f, 1.1436276f));
    EXPECT_THAT(draws(4, [&] { return random.value(7); }), ElementsAre(4, 4, 2, 6));

    // Here the sum in single precision rounds up to the bound.
    EXPECT_EQ(RandomWELL(1).Range(9'999'999, 10'000'000), 9'999'999);
    // An empty range gives its lower bound.
    EXPECT_EQ(random.Range(5, 5), 5);
}

TEST(RandomWELL, RollsAgainstPercents) {
    const auto rolls = [](auto roll) {
        // Every call starts again from the same seed, so both comparisons see the same rolls:
        // against 60, two lie below and two above.
        RandomWELL random(5);  // rolls 28.56, 43.01, 60.02, 76.86
        return draws(4, [&] { return (random.*roll)(60); });
    };
    EXPECT_THAT(rolls(&RandomWELL::LT), ElementsAre(true, true, false, false));
    EXPECT_THAT(rolls(&RandomWELL::GE), ElementsAre(false, false, true, true));
    EXPECT_TRUE(RandomWELL(5).LE(28.6f));
    EXPECT_FALSE(RandomWELL(5).LE(28.5f));
    RandomWELL random;
    for (int i = 0; i < 10'000; ++i) {
        EXPECT_TRUE(random.LE(100) && random.LT(100) && random.GE(0));
        EXPECT_FALSE(random.LT(0));
    }
}

TEST(RandomWELL, MixesAndPicks) {
    RandomWELL random(7);
    std::string letters = "abcdef";
    random.shuffle(6, letters);
    EXPECT_EQ(letters, "edbcfa");
    // The next raw number shows that the shuffle used up the right count of draws.
    EXPECT_EQ(random.rand_(), 0x88BD1A34);

    random.srand(3);
    const std::vector<int> hp{0, 5, 9, 7, 8};
    const auto alive = [](int hp) { return hp > 0; };
    const auto none = [](int hp) { return hp > 100; };
    // The results are indexes, not values, so -1 can stand for no match.
    EXPECT_EQ(random.selectRandom(hp, none), -1);
    EXPECT_THAT(random.selectMultipleRandom(3, hp, none), ElementsAre());
    EXPECT_EQ(random.selectRandom(std::vector<int>{0, 5, 9, 7}, alive), 1);
    EXPECT_THAT(random.selectMultipleRandom(3, hp, alive), ElementsAre(3, 2, 1));
    // This also fails if any of the four selections draws too often or too seldom.
    EXPECT_EQ(random.rand_(), 0xDEC2791A);
}

}  // namespace
