/*
 * Adding Context::Manager to a node is what puts the game's settings to work, and these tests look
 * at the results. The first reads the server root, user agent and key from the HTTP Manager,
 * switches the clear camera, and looks up services by package name. The second goes through the
 * graphics levels and reads the current Effort after a new Manager has begun.
 */
#include "game/common/connect/Manager.h"

#include <gtest/gtest.h>

#include "engine/device/Preferences.h"
#include "engine/space/Effort.h"
#include "framework/http/Manager.h"
#include "game/common/settings/graphics.h"
#include "game/common/settings/service.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove::Common;
using ZORNFW::Http::Manager;

TEST(ContextManager, KnowsTheServersOfItsService) {
    engine::World world;
    const auto context = engine::Node::create("context");
    const auto camera = engine::Node::create("clear_camera", context);
    Context::SetEnableClearCamera(false);
    context->add<Context::Manager>();
    EXPECT_TRUE(Manager::ServerRoot("root").starts_with("https://"));
    EXPECT_TRUE(Manager::ServerRoot("root").ends_with("/socialsv/"));
    EXPECT_FALSE(Manager::UserAgent("sim").empty());
    EXPECT_EQ(Manager::DefaultEncryptKey.size(), 12u);

    Context::SetEnableClearCamera(false);
    EXPECT_FALSE(camera->isActive());
    Context::SetEnableClearCamera(true);
    EXPECT_TRUE(camera->isActive());

    using enum Static::CoordinationServiceId;
    // The package name decides here, not the device's language: zh and TW still give
    // DistributionJa.
    EXPECT_EQ(Static::findService("com.orvane.fenmoor", "zh", "TW").id, DistributionJa);
    EXPECT_EQ(Static::findService("com.orvane.fenmoor.zh_hant", "ja", "JP").id, DistributionZh_hant);
    EXPECT_EQ(Static::findService("com.orvane.fenmoor.test", "ja", "JP").id, Development);
}

TEST(ContextManager, StartsWithTheLightAndShadowsThatThePlayerHasChosen) {
    using Level = Context::GraphicsQualityLevel;
    const TemporaryFolder folder;
    engine::Preferences preferences(folder.path / "preferences.xml");
    for (const auto& [level, lights, castsShadows, isSoft] :
         {std::tuple(Level::Low, 1, false, false), {Level::Normal, 4, true, false}, {Level::High, 4, true, true}}) {
        {
            // The level is set in a world that ends before the next begins, so the new Manager can
            // learn it only from what outlives a world.
            engine::World settings;
            Context::SetGraphicsQuality(level);
        }
        engine::World world;
        engine::Node::create("context")->add<Context::Manager>();
        const engine::Effort& effort = engine::Effort::current();
        // Low gives 1 light without shadows, Normal 4 with hard ones, High 4 with soft ones.
        EXPECT_EQ(std::tuple(effort.lights, effort.shadowSize > 0, effort.soft),
                  std::tuple(lights, castsShadows, isSoft));
    }
}
