/*
 * Tests when reminders about refilled points reach the phone. Push works out a time for each kind
 * of points, Reminders shows what is due at a given moment, and Phone collects the texts. Push is
 * not handed the engine objects, so they and the two nodes have to exist before its first call.
 */
#include <gmock/gmock.h>

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/device/Reminders.h"
#include "engine/world/World.h"
#include "framework/text/Manager.h"
#include "framework/time/Manager.h"
#include "game/common/settings/preferences.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/playerinfo/Push.h"
#include "tests/support/TemporaryFolder.h"

namespace Static = Ashgrove::Common::Static;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Services, RemindPlayersWhoAreAway) {
    struct Phone : engine::Device {
        void notify(const std::string& text) override { notes.push_back(text); }
        std::vector<std::string> notes;
    } phone;
    TemporaryFolder folder;
    engine::Preferences preferences(folder.path / "preferences.xml");
    engine::Reminders reminders;
    engine::World world;
    engine::Node::create("clock")->add<ZORNFW::Common::Time::Manager>();
    engine::Node::create("push")->add<Ashgrove::Game::Push>();
    ZORNFW::Text::Manager::SetJson(R"({"push_ap": "AP", "push_pp": "PP", "push_cp_full": "CP"})");

    const int64_t now = ZORNFW::Common::Time::Manager::clientTime(), minute = 60'000;
    const auto notesAfter = [&](int64_t minutes) {
        reminders.showDue(std::chrono::system_clock::now().time_since_epoch() / std::chrono::milliseconds(1) +
                          minutes * minute);
        // Empties the list as it is read, so a check sees the notes of its own call alone.
        return std::exchange(phone.notes, {});
    };
    using Ashgrove::Game::Push;
    Push::UpdateAp(100, 120, 180, now + minute);  // full in 1 + 19 * 3 minutes
    Push::UpdatePp(5, 5, 180, 0);
    Push::UpdateCpFull(now - minute);
    // The 58 minutes lie between the two checks. PP is already full and the time for CP has
    // passed, so neither is heard.
    EXPECT_THAT(notesAfter(57), IsEmpty());
    EXPECT_THAT(notesAfter(59), ElementsAre("AP"));

    // What was noted holds when the client is put away, unless the player doesn't want to hear it.
    Static::PushAp.set(false);
    Push::UpdateCpFull(now + 5 * minute);
    // Resuming withdraws the reminders, and pausing sets them again from the times noted.
    world.onResume();
    EXPECT_THAT(notesAfter(60), IsEmpty());
    world.onPause();
    EXPECT_THAT(notesAfter(60), ElementsAre("CP"));

    // What has been refilled meanwhile is no news.
    Static::PushAp.set(true);
    Push::UpdateAp(100, 120, 180, now + minute);
    // Full at 120, this call takes back the reminder that the one before had set.
    Push::UpdateAp(120, 120, 180, 0);
    EXPECT_THAT(notesAfter(60), IsEmpty());
}
