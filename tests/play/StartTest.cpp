#include <gmock/gmock.h>

#include "app/start.h"
#include "engine/Application.h"
#include "engine/Folders.h"
#include "engine/log.h"
#include "framework/scene/Manager.h"
#include "tests/pictures.h"
#include "tests/support/TemporaryFolder.h"

namespace {

TEST(StartTest, OpensTheFirstScene) {
    const TemporaryFolder folder;
    const engine::Folders folders(folder.path);
    std::vector<std::string> errors;
    const engine::LogListener listener([&](engine::LogLevel level, std::string_view line) {
        if (level == engine::LogLevel::Error) errors.emplace_back(line);
    });
    engine::Application application("Ashgrove");
    Ashgrove::start("content");
    for (int i = 0; i < 40; ++i) application.step(1 / 30.0f);
    keepPicture(application, "start");
    const auto& scene = ZORNFW::Scene::Manager::CurrentScene();
    EXPECT_EQ(scene->sceneName(), "Prepare");
    EXPECT_EQ(scene->state(), ZORNFW::Scene::Base::State::Play);
    EXPECT_THAT(errors, testing::IsEmpty());
}

}  // namespace
