#include <gmock/gmock.h>

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/device/Reminders.h"
#include "engine/world/World.h"
#include "framework/text/Manager.h"
#include "framework/time/Manager.h"
#include "framework/vavozura/quarvel/Manager.h"
#include "framework/vavozura/ravelin/Manager.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/static/preferences.h"
#include "game/common/static/session.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/playerinfo/Push.h"
#include "game/features/services/services.h"
#include "tests/support/TemporaryFolder.h"

namespace Static = Ashgrove::Common::Static;
namespace VavoZura = ZORNFW::VavoZura;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Services, LearnWhoThePlayerIs) {
    static std::vector<std::string> heard;
    struct : VavoZura::Tolvane::Manager {
        void StartInitializeReward(const std::string& id, const VavoZura::Courier&) override { heard.push_back(id); }
    } offers;
    struct : VavoZura::Ravelin::Manager {
        void StartInitialize(std::string_view, const std::string& id) override { heard.push_back(id); }
    } messages;
    struct : VavoZura::Quarvel::Manager {
        void StartInitialize(std::string_view, const VavoZura::Courier&, const Told& told) override { tell = told; }
        Told tell;
    } campaign;

    Ashgrove::Sys::Plugin::startServices("");
    EXPECT_THAT(heard, IsEmpty());
    Ashgrove::Sys::Plugin::startServices("me");
    EXPECT_THAT(heard, ElementsAre("me", "me"));
    campaign.tell("A present");
    EXPECT_TRUE(Static::HasNewQuarvelRewardMessage);
    EXPECT_EQ(Static::QuarvelRewardMessage, "A present");
    campaign.tell("");
    EXPECT_FALSE(Static::HasNewQuarvelRewardMessage);
}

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
        return std::exchange(phone.notes, {});
    };
    using Ashgrove::Game::Push;
    Push::UpdateAp(100, 120, 180, now + minute);  // full in 1 + 19 * 3 minutes
    Push::UpdatePp(5, 5, 180, 0);
    Push::UpdateCpFull(now - minute);
    EXPECT_THAT(notesAfter(57), IsEmpty());
    EXPECT_THAT(notesAfter(59), ElementsAre("AP"));

    // What was noted holds when the client is put away, unless the player doesn't want to hear it.
    Static::PushAp.set(false);
    Push::UpdateCpFull(now + 5 * minute);
    world.onResume();
    EXPECT_THAT(notesAfter(60), IsEmpty());
    world.onPause();
    EXPECT_THAT(notesAfter(60), ElementsAre("CP"));

    // What has been refilled meanwhile is no news, and neither are the gate dungeon's points.
    Static::PushAp.set(true);
    Push::UpdateAp(100, 120, 180, now + minute);
    Push::UpdateAp(120, 120, 180, 0);
    namespace Model = Ashgrove::Game::PlayerInfo::Model;
    Model::showDungeonPoints(1, 10, 60, now + minute);
    EXPECT_THAT(notesAfter(60), IsEmpty());
    Model::Setup(std::make_shared<Model::SCUser>());
}
