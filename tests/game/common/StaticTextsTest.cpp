#include "game/common/labels/texts.h"

#include <gtest/gtest.h>

#include "framework/text/Manager.h"

using namespace Ashgrove::Common::Static;

TEST(StaticTexts, WriteRemainingTimes) {
    ZORNFW::Text::Manager::SetJson(R"({"game_num_day":"{0}d"})");
    const int64_t time = 90'061'000;  // a day, an hour, a minute and a second
    const auto written = [](int64_t time) {
        std::string all;
        for (int format = 0; format < 6; ++format) all += RestTimeToString(time, TimeFormat(format)) + '|';
        return all;
    };
    EXPECT_EQ(written(time), "1d 01:01:01|25:01:01|01:01|25:01|1d|1|");
    EXPECT_EQ(written(-time), "0d 00:00:00|00:00:00|00:00|00:00|0d|0|");
    EXPECT_EQ(IntToColor(0xFF000080), (engine::Color{1, 0, 0, 128 / 255.f}));
}
