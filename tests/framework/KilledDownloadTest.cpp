/*
 * Kills a client process during its downloads and checks that the next client finds a clean cache
 * and fetches just what is missing. The test packs bundles, serves them itself, and starts its own
 * program again to run the disabled test above the fixture as the client. Both processes use the
 * same phone folder. The server's request counts tell when to kill and, in the end, whether a file
 * was fetched needlessly.
 */
#include <gmock/gmock.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>

#include <random>
#include <regex>
#include <thread>

#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/world/World.h"
#include "framework/ab/CRC32.h"
#include "framework/ab/Manager.h"
#include "packer/Packer.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

using namespace ZORNFW::Ab;
using namespace std::chrono_literals;

namespace {

constexpr int fileCount = 80;

// A client that has just been started, and has the list of files.
class Client {
public:
    Client(const std::string& server, const std::string& version) {
        engine::Node::create("bundles")->add<Manager>();
        Manager::Initialize(server + "/bundles", version, Define::Language::ja);
        Manager::LoadInitializeData(
            true, [] {}, [](const auto&, const auto&, const auto& error) { ADD_FAILURE() << error.what(); });
        finish();
    }
    void downloadAll() {
        Manager::Download(Manager::DataList(), {});
        finish();
    }

private:
    void finish() {
        do {
            std::this_thread::sleep_for(100us);
            world_.step(0.001f);
        } while (!Manager::IsDone());
    }
    engine::World world_;
};

// The client in another process: this test, which that process runs alone.
TEST(Download, DISABLED_UntilKilled) {
    // The settings come from the environment that killADownload passes; the DISABLED_ prefix keeps
    // ordinary runs from starting this without them.
    const engine::Folders folders(getenv("FOLDER"));
    engine::HttpExchange::trust(getenv("CERTIFICATE"));
    Client(getenv("SERVER"), getenv("VERSION")).downloadAll();
}

struct KilledDownload : testing::Test {
    // Every version has other files under the same names, and of the same size.
    void pack(const std::string& version) const {
        Packing::Packer packer(folder.path / "bundles/Android" / version / "ja", version);
        for (int i = 0; i < fileCount; ++i) {
            // File 0 is full of '1' in version 1 and of '2' in version 2, with 1000 bytes both
            // times. A file left from the older version can thus be told by its hash, but not by
            // its name or size.
            const char letter = char(version[0] + i % 20);
            packer.add({.name = "file" + std::to_string(i), .type = "Raw", .source = {letter}, .make = [=] {
                            return std::string(size_t(1000 + i * i * 100), letter);
                        }});
        }
        packer.pack();
    }

    void killADownload(const std::string& version) {
        std::string program = "/proc/self/exe", filter = "--gtest_filter=Download.DISABLED_UntilKilled",
                    all = "--gtest_also_run_disabled_tests";
        std::string settings[]{"FOLDER=" + phone.string(), "CERTIFICATE=" + server.certificate().string(),
                               "SERVER=" + server.root(), "VERSION=" + version};
        char* arguments[]{program.data(), filter.data(), all.data(), nullptr};
        // posix_spawn takes bare pointers, so the strings above have to stay alive until it
        // returns. The new process gets these four variables and none of its parent's.
        char* environment[]{settings[0].data(), settings[1].data(), settings[2].data(), settings[3].data(), nullptr};
        // Counts on from the requests made so far, as the server keeps its counts across kills.
        // One to eight more vary the point of the kill, and the fixed seed repeats the same
        // choices.
        const int enough = asked(version) + std::uniform_int_distribution(1, 8)(random);
        pid_t process = 0;
        ASSERT_EQ(posix_spawn(&process, program.c_str(), nullptr, nullptr, arguments, environment), 0);
        // Gives up after 20 seconds or a little more; the check that follows then reports it.
        for (int i = 0; i < 10000 && asked(version) < enough; ++i) std::this_thread::sleep_for(2ms);
        EXPECT_GE(asked(version), enough);
        // Best of all in the middle of writing a file.
        for (int i = 0; i < 100 && strays().empty(); ++i) std::this_thread::yield();
        kill(process, SIGKILL);
        // The process has to be gone before the cache is looked at or the next client starts, or
        // it might still be writing.
        waitpid(process, nullptr, 0);
    }

    std::vector<std::string> strays() const {
        static const std::regex known(R"(file\d+|ab_list\.txt|hash_file\.txt)");
        std::vector<std::string> strays;
        std::error_code error;  // files come and go meanwhile
        // An error, such as a folder that has just vanished, turns the iterator into the end. A
        // scan during a download may therefore miss files, but it does not throw.
        for (std::filesystem::recursive_directory_iterator file(phone, error), end; file != end; file.increment(error))
            if (!file->is_directory(error) && !std::regex_match(file->path().filename().string(), known))
                strays.push_back(file->path());
        return strays;
    }

    // What the client believes to have is there and whole, and nothing else is.
    int checkCache() const {
        int missing = 0;
        for (const Entry& file : Manager::DataList()) {
            // Read from the file itself, so that Manager's own belief can be held against it.
            const bool isWhole = CRC32::GetFileHashUint(Manager::CacheFile(*file)) == file->hash;
            EXPECT_EQ(Manager::Exists(file), isWhole) << file->name;
            missing += !isWhole;
        }
        EXPECT_THAT(strays(), testing::IsEmpty());
        return missing;
    }
    int asked(const std::string& version) const {
        int count = 0;
        for (int i = 0; i < fileCount; ++i)
            count += server.count("bundles/Android/" + version + "/ja/assets/file" + std::to_string(i));
        return count;
    }

    // The phone folder and the server are built from this path, so it has to be declared before
    // them; it is also destroyed after them.
    TemporaryFolder folder;
    std::filesystem::path phone = folder.path / "phone";
    GameServer::Server server{{.folder = folder.path, .bundles = folder.path / "bundles"}};
    std::mt19937 random{17};
};

TEST_F(KilledDownload, IsTakenUpCleanly) {
    engine::HttpExchange::trust(server.certificate());
    const engine::Folders folders(phone);
    for (const std::string version : {"1", "2"}) {
        pack(version);
        // In the second round the phone starts with the whole of version 1, under the names that
        // version 2 uses.
        for (int kills = 0; kills < 3; ++kills) killADownload(version);
        Client client(server.root(), version);
        // Taken before downloadAll. With 30 files missing, 30 more requests must follow: what is
        // whole is kept, even if a killed client fetched it.
        const int missing = checkCache(), before = asked(version);
        client.downloadAll();
        EXPECT_EQ(asked(version) - before, missing);
        EXPECT_EQ(checkCache(), 0);
    }
}

}  // namespace
