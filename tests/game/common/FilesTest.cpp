/*
 * Loads two small files from a real server in the same process, which can be told to fail, and
 * checks what the player is told and what is loaded in the end. The constructor packs the files,
 * replaces the error dialog by one that only notes its message, and loads the initial data. load()
 * then runs ask() as a coroutine and steps the world until it has ended.
 */
#include "game/common/connect/Files.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/base/files.h"
#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ab/Manager.h"
#include "framework/scene/Manager.h"
#include "game/common/ui/widgets.h"
#include "packer/Packer.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove;
using Files = ZORNFW::Ab::Manager;
using testing::AnyOf;
using testing::Each;
using testing::ElementsAre;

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
        // The replacement holds this fixture's address and outlives the test, so the destructor
        // has to clear it.
        Common::UI::showError = [this](const std::string& message, int) {
            dialogs.push_back(message);
            return read();
        };
        engine::Node::create("scenes")->add<ZORNFW::Scene::Manager>();
        engine::Node::create("files")->add<Files>()->downloadRetryNum = 1;
        Files::Initialize(server.root() + "/bundles", "1", ZORNFW::Ab::Define::Language::ja);
        bool complete = false;
        Files::LoadInitializeData(true, [&] { complete = true; }, {});
        // The callback writes to a local variable, so the constructor must not go on before it has
        // been called.
        until([&] { return complete; });
    }
    ~Loading() override { Common::UI::showError = {}; }

    template <class Condition>
    void until(Condition condition) {
        for (int frame = 0; frame < 5000 && !condition(); ++frame) {
            world.step(0.001f);
            // World time alone is not enough: the server needs real time to answer. 5000 frames
            // allow at least one real second.
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        ASSERT_TRUE(condition());
    }
    // The player takes a moment.
    static engine::Routine read() { co_await engine::seconds(0.1f); }
    engine::Routine ask() {
        files = co_await Common::Files::require({"one", "two"});
        hasEnded = true;
    }
    void load() {
        hasEnded = false;
        Files::Instance()->run(ask());
        until([&] { return hasEnded; });
    }
    static bool isLoaded(const char* name) { return Files::GetData(name)->IsLoaded(); }

    // Members are destroyed from the last to the first, so the held files and the world go before
    // the server, and the folder goes last.
    TemporaryFolder folder;
    engine::Folders folders{folder.path};
    GameServer::Server server{{.folder = folder.path, .bundles = folder.path / "bundles"}};
    engine::World world;
    std::vector<std::string> dialogs;
    Common::Files files;
    bool hasEnded = false;
};

TEST_F(Loading, AsksAgainForWhatFailed) {
    server.expect({.times = 3, .status = 500});
    load();
    EXPECT_THAT(dialogs, Each(GetText("common_connect_failed")));
    // Each() also accepts an empty list, so the count is needed too. It varies with how the three
    // failures fall on the two files.
    EXPECT_THAT(dialogs.size(), AnyOf(1u, 2u)) << "one for each attempt, however many files failed in it";
    EXPECT_TRUE(files.areWhole() && isLoaded("one") && isLoaded("two"));
    // Letting go of the handle unloads the files.
    files = {};
    EXPECT_FALSE(isLoaded("one") || isLoaded("two"));
}

TEST_F(Loading, GivesUpWhatCannotBeHad) {
    // More failures than the attempts use up, so asking again has to end by itself, after three
    // dialogs.
    server.expect({.times = 100, .status = 500});
    load();
    EXPECT_EQ(dialogs.size(), 3u);
    EXPECT_FALSE(files.areWhole());
}

TEST_F(Loading, TellsOnceThatTheDeviceIsFull) {
    std::filesystem::remove_all(Files::AssetPath());
    // A plain file where the folder should be makes every write below it fail.
    engine::writeFile(Files::AssetPath(), "no folder");
    for (int visit = 0; visit < 2; ++visit) {
        load();
        // What cannot be stored is still loaded, so the game can go on.
        EXPECT_TRUE(files.areWhole());
        files = {};
    }
    // The second visit meets the same trouble, but the player is not told again.
    EXPECT_THAT(dialogs, ElementsAre(GetText("common_write_failed")));
}

}  // namespace
