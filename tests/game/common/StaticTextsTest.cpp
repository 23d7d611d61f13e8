/*
 * Writes remaining times in milliseconds as text, once in every exact format and once roughly, and
 * turns a packed number into a color. The words come from the text manager, so SetJson must supply
 * the keys first.
 */
#include "game/common/labels/roughRestTime.h"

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
    // The second format counts the day as hours, 24 + 1 = 25. Time that has run out is written as
    // zero, never with a minus.
    EXPECT_EQ(written(time), "1d 01:01:01|25:01:01|01:01|25:01|1d|1|");
    EXPECT_EQ(written(-time), "0d 00:00:00|00:00:00|00:00|00:00|0d|0|");

    ZORNFW::Text::Manager::SetJson(R"({"game_num_day":"{0}d","game_num_hour_minute":"{0}h{1}m","game_num_minute":"{0}m",
                                       "home_notification_sec":"{0}s"})");
    std::string rough;
    for (const int64_t rest : {86'400'000, 86'399'999, 3'600'000, 3'599'999, 60'000, 59'999, -1})
        rough += RoughRestTime(rest) + '|';
    // The largest unit that fits decides the wording, and parts are cut off, not rounded: one
    // millisecond less than a day gives 23h59m.
    EXPECT_EQ(rough, "1d|23h59m|1h0m|59m|1m|59s|0s|");
    // The bytes stand for red, green, blue and alpha, from the highest down; 0x80 is 128.
    EXPECT_EQ(IntToColor(0xFF000080), (engine::Color{1, 0, 0, 128 / 255.f}));
}
