/*
 * Saves a server setting record and reads the options back through the Static and Context
 * accessors.
 */
#include "game/features/setting/options.h"

#include <gtest/gtest.h>

#include "engine/device/Preferences.h"
#include "engine/world/World.h"
#include "game/common/settings/graphics.h"
#include "game/common/settings/preferences.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove::Common;

namespace {

TEST(Options, HoldOnThisDeviceOnceTheServerHasThem) {
    const TemporaryFolder folder;
    // The preferences live in a temporary folder and must exist before SaveSetting runs.
    engine::Preferences preferences(folder.path / "preferences.xml");
    engine::World world;
    Static::SaveSetting({.quality = 7, .text_speed = 2, .push_secret = 1, .volume_se = 3});
    // The unknown quality 7 falls back to Normal, while the field left out, DramaSkip, reads as
    // false.
    EXPECT_EQ(Context::GraphicsQuality(), Context::GraphicsQualityLevel::Normal);  // there is no such quality
    EXPECT_EQ(Static::TextSpeed.get(), 2);
    EXPECT_FALSE(Static::DramaSkip.get());
    EXPECT_TRUE(Static::PushSecretQuest.get());
    EXPECT_EQ(Static::VolumeSE.get(), 3);
}

}  // namespace
