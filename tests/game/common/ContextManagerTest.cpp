#include "game/common/context/Manager.h"

#include <gtest/gtest.h>

#include "engine/world/World.h"
#include "framework/http/Manager.h"
#include "game/common/static/service.h"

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
    EXPECT_EQ(Static::findService("com.orvane.fenmoor", "zh", "TW").id, DistributionJa);
    EXPECT_EQ(Static::findService("com.orvane.fenmoor.zh_hant", "ja", "JP").id, DistributionZh_hant);
    EXPECT_EQ(Static::findService("com.orvane.fenmoor.test", "ja", "JP").id, Development);
}
