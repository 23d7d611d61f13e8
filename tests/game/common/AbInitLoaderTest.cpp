/*
 * Lets the loader watch two small bundles come from a local server that can be told to fail, and
 * checks what it reports and where it leads the player. The fixture packs the bundles, starts the
 * file manager on them and turns dialogs, scene changes and results into lists, from which the
 * tests read the outcome. World time passes only when a test steps the world, so each test decides
 * how many frames lie between two checks.
 */
#include "game/common/AbInitLoader.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/scene/Manager.h"
#include "game/common/static/returns.h"
#include "game/common/sys/scene/Manager.h"
#include "game/common/ui/widgets.h"
#include "packer/Packer.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove;
using Files = ZORNFW::Ab::Manager;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A client that asks for the files "one" and "two" of a server that can have trouble with them.
class Loading : public testing::Test {
protected:
    Loading() {
        engine::HttpExchange::trust(server.certificate());
        Packing::Packer packer(folder.path / "bundles/Android/1/ja", "1");
        for (const char* name : {"one", "two"})
            packer.add({.name = name, .type = "Raw", .source = name, .make = [name] { return std::string(name); }});
        packer.pack();
        // Only the closing callback is kept, so a dialog counts as open until close() runs it.
        Common::UI::showError = [this](const auto&, int, const auto&, const auto& closed) {
            dialogs.push_back(closed);
        };
        Sys::Scene::Manager::onChange = [this](const std::string& name, const auto&) { scenes.push_back(name); };
        Common::Static::isReturnTitle = Common::Static::isReturnInit = false;

        engine::Node::create("scenes")->add<ZORNFW::Scene::Manager>();
        // With this retry number two failed replies are enough to bring up the dialog.
        engine::Node::create("files")->add<Files>()->downloadRetryNum = 1;
        Files::Initialize(server.root() + "/bundles", "1", ZORNFW::Ab::Define::Language::ja);
        bool complete = false;
        Files::LoadInitializeData(true, [&] { complete = true; }, {});
        // The callback writes to a local variable, so the constructor has to wait until it has
        // run.
        until([&] { return complete; });
    }
    ~Loading() override {
        // The hooks are static and capture this fixture, so they must be gone before it is.
        Common::UI::showError = {};
        Sys::Scene::Manager::onChange = {};
    }

    template <class Condition>
    void until(Condition condition) {
        // Gives up after 5000 frames, which are 5 s of world time and at least 1 s of real time.
        // The sleep gives the server time to answer.
        for (int frame = 0; frame < 5000 && !condition(); ++frame) {
            world.step(0.001f);
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        ASSERT_TRUE(condition());
    }
    void load(bool errorReturnTitle) {
        Common::AbInitLoader::Setup([this](bool success) { results.push_back(success); }, errorReturnTitle);
        for (const char* name : {"one", "two"}) Files::Load(Files::GetData(name), {});
    }
    void close() {
        const auto closed = dialogs.front();
        dialogs.erase(dialogs.begin());
        closed();
    }
    static bool isLoaded(const char* name) { return Files::GetData(name)->IsLoaded(); }

    // Stands first because the folders and the server are built from its path, and so it is also
    // destroyed after them.
    TemporaryFolder folder;
    engine::Folders folders{folder.path};
    GameServer::Server server{{.folder = folder.path, .bundles = folder.path / "bundles"}};
    engine::World world;
    std::vector<std::function<void()>> dialogs;
    std::vector<std::string> scenes;
    std::vector<bool> results;
};

TEST_F(Loading, TriesAllFilesAgainThatFailed) {
    server.expect({.times = 2, .status = 500});
    load(false);
    until([&] { return Files::IsDone() && !dialogs.empty(); });
    EXPECT_EQ(dialogs.size(), 1u);
    world.step(0.1f);
    EXPECT_THAT(results, IsEmpty());
    close();
    until([&] { return !results.empty(); });
    // The second try has loaded both files, but the result still tells of the first failure.
    EXPECT_THAT(results, ElementsAre(false));
    EXPECT_TRUE(isLoaded("one") && isLoaded("two"));
    EXPECT_THAT(scenes, IsEmpty());
}

TEST_F(Loading, LeadsToTheTitleOnce) {
    server.expect({.times = 2, .status = 500});
    load(true);
    until([&] { return !results.empty(); });
    EXPECT_THAT(results, ElementsAre(false));
    ASSERT_EQ(dialogs.size(), 1u);
    close();
    // Closing the dialog has already led to the title, so this call adds nothing.
    Common::Static::ReturnTitle();
    EXPECT_THAT(scenes, ElementsAre("Title"));
    Common::Static::ReturnInit();  // goes further back
    Common::Static::ReturnTitle();
    EXPECT_THAT(scenes, ElementsAre("Title", "Init"));
}

TEST_F(Loading, EndsInTheNextFrameWhenThereIsNothingToLoad) {
    Common::AbInitLoader::Setup([this](bool success) { results.push_back(success); }, true);
    EXPECT_THAT(results, IsEmpty());
    world.step(0.1f);
    EXPECT_THAT(results, ElementsAre(true));
}

}  // namespace
