/*
 * Tests several small tools: XML records, date conversion, saved logs and the sky switch. The
 * first two convert a value there and back and compare it with the start. The others need
 * surroundings, a temporary folder or a running interface, which are set up before the tool is
 * used.
 */
#include <gmock/gmock.h>

#include "engine/base/files.h"
#include "engine/device/Folders.h"
#include "framework/common/XmlUtil.h"
#include "framework/nativeplugin/bridges.h"
#include "framework/time/UnixTime.h"
#include "game/common/animation/ShaderSet.h"
#include "game/common/animation/SkyboxManager.h"
#include "game/http/messages.h"
#include "tests/game/Interface.h"
#include "tests/support/TemporaryFolder.h"

namespace {

using namespace ZORNFW::Common;

TEST(XmlUtilTest, ReadsWhatItWrote) {
    Ashgrove::Http::LoginResponse login;
    // The name has characters that XML must escape, along with some outside ASCII.
    login.user_name = "<悪魔 & co>";
    login.igt_list = {3, 5};
    login.capacity_up = std::make_shared<Ashgrove::Http::Devil::SCCapacityUp>();
    login.login_bonus_ts = 1'767'754'800'000;
    const std::string xml = XmlUtil::ToXmlString(login);
    const auto read = XmlUtil::ImportFromString<Ashgrove::Http::LoginResponse>(xml);
    EXPECT_EQ(read.user_name, login.user_name);
    // Writing the record again compares the fields that are not checked one by one, such as the
    // list and the nested record.
    EXPECT_EQ(XmlUtil::ToXmlString(read), xml);
}

TEST(UnixTimeTest, GoesBackFromADate) {
    using namespace Time;
    for (const auto locale : {TimeLocale::JST, TimeLocale::GMT, TimeLocale::Local})
        EXPECT_EQ(UnixTime::ConvertUnixTime(UnixTime::ConvertDateTime(1'767'754'800'123, locale), locale),
                  1'767'754'800'123);
}

TEST(SaveLogsTest, KeepsTheLastLines) {
    const TemporaryFolder folder;
    const engine::Folders folders(folder.path);
    engine::logInfo("a line to keep");
    // SaveLogs returns the path of the file, whose end must be the line just logged.
    EXPECT_THAT(engine::readFile(NativePlugin::SaveLogs()).value(), testing::EndsWith("a line to keep\n"));
}

TEST(SkyboxManagerTest, ClearsTheSkyUntilTheSpaceBarBringsItBack) {
    tests::Interface interface;
    const auto stage =
        engine::Template::read("stage", R"(<node><Environment sky="night"/><SkyboxManager enableUpdate="true"
        customSkyReflection="ui/night"/>
        <solid extent="1,1,1" material="unlit"/></node>)")
            ->create();
    interface.player.wait(0.1f);
    // The component has removed the sky by itself. The first press of the space bar restores it,
    // and the second brings in the custom reflection.
    EXPECT_FALSE(engine::Environment::current()->sky);
    interface.player.press(engine::Key::Space);
    EXPECT_TRUE(engine::Environment::current()->sky);
    const auto isMirrored = [] {
        return bool(engine::Material::common().get<std::shared_ptr<engine::Texture>>("_SkyReflection"));
    };
    EXPECT_FALSE(isMirrored());
    interface.player.press(engine::Key::Space);
    EXPECT_TRUE(isMirrored());
    EXPECT_EQ(Ashgrove::Utility::ShaderSet::findStageMaterials(stage->name()).materials.size(), 1u);
    stage->destroyNow();
    // The reflection sits in the common material, which outlives the stage, so it has to be taken
    // out when the stage is destroyed.
    EXPECT_FALSE(isMirrored());
}

}  // namespace
