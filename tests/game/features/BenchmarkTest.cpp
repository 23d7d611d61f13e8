/*
 * Pins the mean frame rates from which a benchmark score gives High, 29, and Normal, 19; anything
 * less, or no frame at all, gives Low.
 */
#include <gtest/gtest.h>

#include "game/scenes/Benchmark/Score.h"

using Ashgrove::Scenes::Benchmark::Score;
using Level = Ashgrove::Common::Context::GraphicsQualityLevel;

namespace {

TEST(BenchmarkTest, ChoosesTheQualityByTheMeanOfAllFrames) {
    // 60, 2, 2, 2 is Low despite its fast start: 66 / 4 = 16.5.
    const struct {
        std::vector<float> framesPerSecond;
        Level level;
    } cases[] = {
        {{29}, Level::High},    {{28.99f}, Level::Normal},       {{19, 19, 19}, Level::Normal},
        {{18.99f}, Level::Low}, {{60, 10, 60, 10}, Level::High}, {{60, 2, 2, 2}, Level::Low},
        {{}, Level::Low},
    };
    for (const auto& [rates, level] : cases) {
        Score score;
        for (const float rate : rates) score.add(rate);
        EXPECT_EQ(score.level(), level) << score.mean();
    }
}

}  // namespace
