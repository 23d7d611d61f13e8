/*
 * Exercises the rules that Context applies to the client's session: menu locks, the daily login
 * bonus, finished tutorials, repeated skills and the placing of illustrations. Values are written
 * through Context or straight into Ashgrove::session, then read back through Context. No test
 * object owns this state, so the lock test clears its mask before it ends.
 */
#include "game/common/session/Session.h"

#include <gmock/gmock.h>

#include "engine/world/World.h"
#include "framework/time/Manager.h"
#include "game/features/devil/illustrations.h"
#include "game/http/define/LockMenu.h"

using namespace Ashgrove::Common;
using testing::ElementsAre;

namespace {

TEST(Session, KnowsWhatIsLocked) {
    using namespace Ashgrove::Server::Define::LockMenu;
    // Bits 0 and 41 are set, and the second needs the 64-bit type. Writing the same mask again
    // returns false, as nothing changes.
    EXPECT_TRUE(Context::UpdateLockFlag(int64_t(1) << 41 | 1));
    EXPECT_FALSE(Context::UpdateLockFlag(int64_t(1) << 41 | 1));
    EXPECT_TRUE(Context::IsLock(MAINMENU_MAP) && Context::IsLock(FACILITY_BUILDUP_CARD_SELL));
    EXPECT_FALSE(Context::IsLock(MAINMENU_COMP) || Context::IsLock(0));
    Context::UpdateLockFlag(0);
}

TEST(Session, WaitsForTheNextLoginBonus) {
    constexpr int64_t hour = 3'600'000, day = 24 * hour, today = 18'000 * day;
    engine::World world;
    const auto clock = engine::Node::create("time")->add<ZORNFW::Common::Time::Manager>();
    ZORNFW::Common::Time::Manager::AddResponseTime(today + 4 * hour);
    // A time of day, not a moment: the bonus falls due at 04:00 each day, and the clock stands
    // exactly there. A home visit up to that moment still allows it; one millisecond later, it
    // counts as collected.
    Ashgrove::session.login_bonus_ts = 4 * hour;
    const auto canGetAfterHome = [](int64_t time) {
        Ashgrove::session.home_ts = time;
        return Context::CanGetLoginBonus();
    };
    EXPECT_TRUE(canGetAfterHome(0));
    EXPECT_TRUE(canGetAfterHome(today + 3 * hour));
    EXPECT_TRUE(canGetAfterHome(today + 4 * hour));
    EXPECT_FALSE(canGetAfterHome(today + 4 * hour + 1));
    // Yesterday at 05:00 is after yesterday's bonus but before today's.
    EXPECT_TRUE(canGetAfterHome(today - day + 5 * hour));
}

TEST(Session, RemembersTutorialsAndCommands) {
    Ashgrove::session.igt_list = {5, 12};
    Context::RemoveInGameTutorialList(12);
    Context::RemoveInGameTutorialList(7);
    EXPECT_TRUE(Context::IsInGameTutorialList(5));
    EXPECT_FALSE(Context::IsInGameTutorialList(12));

    EXPECT_EQ(Context::GetRepeatAutoSkill(8).type, 0);
    Context::UpdateRepeatAutoSkill({8, 3, 40});
    Context::UpdateRepeatAutoSkill({8, 1, 0});
    EXPECT_EQ(Context::GetRepeatAutoSkill(8).type, 1);
}

TEST(Illustrations, MoveTheirPictures) {
    Context::EntryDevilIllust("icon", "old,1,1,1,1");
    // The second table replaces the first of its kind, so "old" is gone. A sixth column is
    // ignored, a row with too few is dropped, and unreadable numbers leave the picture as it is.
    Context::EntryDevilIllust("icon", "imp,10,-5,2,30,more\r\nshort,1\nelf,x,,x,y\n");
    EXPECT_FALSE(Context::GetDevilIllust("icon", "old") || Context::GetDevilIllust("icon", "short") ||
                 Context::GetDevilIllust("face", "imp"));

    engine::World world;
    const auto picture = engine::Node::create("picture");
    picture->makeRect().setAnchoredPosition({1, 1});
    for (const char* name : {"imp", "elf", "imp"}) Context::GetDevilIllust("icon", name)->Apply(*picture);
    // Each Apply builds on the last: 1 + 10 + 10 = 21 and 1 - 5 - 5 = -9, while the scale becomes
    // 2 * 2 and the angle 30 + 30.
    EXPECT_EQ(picture->rect()->anchoredPosition(), glm::vec2(21, -9));
    EXPECT_EQ(picture->localScale(), glm::vec3(4, 4, 1));
    EXPECT_NEAR(glm::degrees(glm::angle(picture->localRotation())), 60, 1e-3);
}

}  // namespace
