/*
 * Checks how addresses that launched the app are collected and kept in the preferences as one text
 * with ";" between them. The resident manager moves them there from the device at its start and on
 * each resume, and CustomScheme reads, searches and erases them.
 */
#include <gmock/gmock.h>

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/world/World.h"
#include "framework/common/ResidentProcess.h"
#include "framework/nativeplugin/CustomScheme.h"
#include "tests/support/TemporaryFolder.h"

using testing::ElementsAre;
using ZORNFW::Common::NativePlugin::CustomScheme;

namespace {

struct ResidentTest : testing::Test {
    TemporaryFolder folder;
    engine::Preferences preferences{folder.path / "preferences.xml"};
    engine::Device device;
};

TEST_F(ResidentTest, TakesInLaunchAddressesAtTheStartAndOnEachReturn) {
    preferences.set("ZornfwCustomScheme", ";;a://old;;");
    device.launchAddresses = {"a://new?x=1;y=2", "b://1"};
    engine::World world;
    engine::Node::create("resident")->add<ZORNFW::Common::ResidentProcess::Manager>();
    world.step(0.1f);
    EXPECT_TRUE(CustomScheme::IsReady());
    // Empty entries are dropped, and a ";" inside an address is stored as %3B so that it doesn't
    // split the entry.
    EXPECT_THAT(CustomScheme::GetURLSchemeList(), ElementsAre("a://old", "a://new?x=1%3By=2", "b://1"));

    device.launchAddresses = {"c://2"};
    world.step(0.1f);
    // Frames alone don't collect addresses; the new one stays with the device until the resume
    // below.
    EXPECT_FALSE(device.launchAddresses.empty());
    world.onResume();
    world.step(0.1f);
    EXPECT_EQ(preferences.text("ZornfwCustomScheme"), "a://old;a://new?x=1%3By=2;b://1;c://2");
}

TEST_F(ResidentTest, FindsAndErasesAddressesOfOneCampaign) {
    EXPECT_EQ(CustomScheme::FindURLScheme("a"), std::nullopt);
    CustomScheme::SetURLSchemeList({"ab://1", "a:/x", "a://2", "a://3", "a://2"});
    EXPECT_EQ(CustomScheme::FindURLScheme("a"), "a://2");
    CustomScheme::EraseURLScheme("a://2");
    EXPECT_EQ(CustomScheme::FindURLScheme("a"), "a://3");
    for (const std::string& address : CustomScheme::GetURLSchemeList()) CustomScheme::EraseURLScheme(address);
    // An emptied list is saved as an empty text and not removed, or the default would come back.
    EXPECT_EQ(preferences.text("ZornfwCustomScheme", "missing"), "");
}

}  // namespace
