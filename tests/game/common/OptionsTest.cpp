#include "game/common/static/options.h"

#include <gtest/gtest.h>

#include "engine/device/Preferences.h"
#include "game/common/static/preferences.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove::Common;

namespace {

std::vector<float> values(const Ashgrove::Http::Setting::SCSetting& setting) {
    std::vector<float> values;
    setting.visitFields([&values](std::string_view, auto value) { values.push_back(float(value)); });
    return values;
}

TEST(Options, StayWhenOneOfThemChanges) {
    const TemporaryFolder folder;
    engine::Preferences preferences(folder.path / "preferences.xml");
    EXPECT_EQ(Static::CreateFromPrefs().volume_bgm, Static::VolumeBGM.get());
    EXPECT_EQ(bool(Static::CreateFromPrefs().push_cp_full), Static::PushCpFull.get());

    // What the server sent, with each option unlike what a new device has.
    auto sent = Static::CreateFromPrefs();
    sent.visitFields([](std::string_view, auto& value) { value = value == 0 ? 1 : 0; });
    Static::SaveSetting(sent);
    EXPECT_EQ(values(Static::CreateFromPrefs()), values(sent));

    auto changed = Static::CreateFromPrefs();
    changed.quality = 7;
    Static::SaveSetting(changed);
    changed.quality = 1;
    EXPECT_EQ(values(Static::CreateFromPrefs()), values(changed));
}

}  // namespace
