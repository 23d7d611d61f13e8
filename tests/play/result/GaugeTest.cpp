/*
 * Runs the result screen's gauge step by step without a screen, and checks how many steps it
 * takes, where it stops and that its filling stays between 0 and 1.
 */
#include <gmock/gmock.h>

#include "game/scenes/Result/Gauge.h"

namespace {

using Ashgrove::Scenes::Result::GaugeProc;

TEST(ResultGauge, CountsUpToItsTotalOrToItsLastThreshold) {
    // The third number is the total to count to, not the gain: from 2 to 101 leaves 300 - 101 =
    // 199. Starting at 0 with a first level of 100, a step is 5, so 350 takes 70.
    const struct {
        const char* what;
        GaugeProc gauge;
        int frames, level, next;
    } cases[] = {{"within a level", {1, 0, 50, {0, 100}, 99}, 10, 1, 50},
                 {"exactly a level", {1, 0, 100, {0, 100, 300}, 99}, 20, 2, 200},
                 {"a little more than a level", {1, 2, 101, {0, 100, 300}, 99}, 21, 2, 199},
                 {"two levels at the first one's pace", {1, 0, 350, {0, 100, 300, 600}, 99}, 70, 3, 250},
                 {"beyond the last threshold", {1, 0, 5000, {0, 100, 200}, 99}, 40, 3, 0},
                 {"up to the highest level", {1, 0, 350, {0, 100, 300, 600}, 2}, 20, 2, 0},
                 {"at the highest level", {2, 10, 50, {0, 100}, 2}, 0, 2, 0},
                 {"equal thresholds", {1, 40, 90, {40, 40}, 99}, 0, 1, 0},
                 {"no thresholds", {1, 40, 90, {}, 99}, 0, 1, 0}};
    for (auto [what, gauge, frames, level, next] : cases) {
        int counted = 0;
        // The limit turns a gauge that never ends into a wrong count.
        for (; !gauge.IsEnd() && counted < 1000; ++counted) gauge.Proc();
        EXPECT_EQ(std::tuple(counted, gauge.Level(), gauge.Next()), std::tuple(frames, level, next)) << what;
        EXPECT_THAT(gauge.CurrAmount(), testing::AllOf(testing::Ge(0), testing::Le(1))) << what;
    }
}

}  // namespace
