/*
 * Feeds server times into the client's clock and reads it back in milliseconds and seconds, then
 * turns timestamps into dates. The first test checks the bare calculation, the second the manager
 * that moves the clock along with the world's frames.
 */
#include <gmock/gmock.h>

#include "engine/world/Absence.h"
#include "engine/world/World.h"
#include "framework/time/Manager.h"

using namespace ZORNFW::Common::Time;

namespace {

TEST(NetworkTimeTest, ReadsTheMiddleOfTheLastReplies) {
    NetworkTime time;
    EXPECT_FALSE(time.available());
    EXPECT_EQ(time.clientTime(2.5), 2500);
    // Each reply, and what the clock says after it. The seventh drops the highest and the lowest.
    const std::pair<int, int> replies[] = {{100, 100}, {300, 300}, {200, 200}, {400, 300},
                                           {500, 300}, {600, 400}, {700, 400}, {10, 400}};
    // An even number of replies reads the upper of the two in the middle: 100 and 300 give 300.
    // After the seventh, 200 to 600 are left, and with 10 added the fourth of six is 400.
    for (const auto& [sent, read] : replies) {
        time.AddResponseTime(sent, 0, 1);
        EXPECT_EQ(time.clientTime(1), read) << "after " << sent;
    }
    EXPECT_TRUE(time.available());
}

TEST(TimeManagerTest, GoesOnFromTheServersTime) {
    engine::World world;
    world.step(3);
    engine::Node::create("time")->add<Manager>();
    // The clock still gains 500 from half a second, so it ignores the time scale. The three
    // seconds before the manager existed don't count.
    world.setTimeScale(0);
    world.step(0.5f);
    EXPECT_EQ(Manager::clientTime(), 500);
    Manager::AddResponseTime(1'000'000'000'000, 1);
    EXPECT_EQ(Manager::clientTime(), 1'000'000'000'500);
    world.step(1.5f);
    EXPECT_EQ(Manager::clientTime(), 1'000'000'002'000);
    EXPECT_EQ(Manager::clientUnixTime(), 1'000'000'002);
    EXPECT_EQ(Manager::frameCountSinceStartup(), 2);
    world.part<engine::Absence>().seconds += 60;
    EXPECT_EQ(Manager::clientUnixTime(), 1'000'000'062);
}

TEST(UnixTimeTest, WritesDates) {
    const int64_t newYear = 1'514'764'805'999;  // 2018-01-01 00:00:05.999 in universal time
    EXPECT_EQ(UnixTime::ConvertDateTimeString(newYear, "yyyy/MM/dd HH:mm"), "2018/01/01 09:00");
    // The 999 milliseconds are cut off, not rounded up.
    EXPECT_EQ(UnixTime::ConvertDateTimeString(newYear, "HH時mm分ss", TimeLocale::GMT), "00時00分05");
    EXPECT_EQ(UnixTime::ConvertDateTimeString(0, "yyyy"), "");
    // POSIX turns the sign around: UTC-5 is five hours ahead of universal time.
    setenv("TZ", "UTC-5", 1);
    EXPECT_EQ(UnixTime::ConvertDateTimeString(newYear, "HH:mm", TimeLocale::Local), "05:00");
    unsetenv("TZ");
    EXPECT_EQ(UnixTime::ConvertDateTime(0).time_since_epoch(), std::chrono::hours(9));
}

}  // namespace
