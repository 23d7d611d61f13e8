/*
 * Compares the client's bundle download with curl fetching the same files from the same local
 * server. Bundles packs the files, writes curl's list and makes the server's certificate known to
 * the client. Both benchmarks share one such set, made at its first use. The client's side has no
 * application loop, so stepUntil steps the world until the manager reports that it is done.
 */
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>

#include "engine/base/files.h"
#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "packer/Packer.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

namespace {

using ZORNFW::Ab::Manager;

constexpr int count = 2000;

// 2,000 bundles of 64 KB on a server on this machine.
struct Bundles {
    Bundles() {
        Packing::Packer packer(folder.path / "bundles/Android/1/ja", "1");
        for (int i = 0; i < count; ++i)
            packer.add({.name = name(i), .type = "Raw", .source = name(i), .make = [i] {
                            std::string bytes(64 << 10, '\0');
                            // Makes the contents differ from bundle to bundle: byte 7 is 217 + i,
                            // cut to a char, so 217 for bundle 0 and 218 for bundle 1.
                            for (size_t k = 0; k < bytes.size(); ++k) bytes[k] = char(k * 31 + size_t(i) * k / 7);
                            return bytes;
                        }});
        packer.pack();
        std::string files;
        // Each file is a url and output pair in curl's config format.
        for (int i = 0; i < count; ++i)
            files += "url=\"" + server.root() + "/bundles/Android/1/ja/assets/" + name(i) + "\"\noutput=\"" +
                     (folder.path / "curl" / name(i)).string() + "\"\n";
        engine::writeFile(folder.path / "files.txt", files);
        engine::HttpExchange::trust(server.certificate());
    }
    static std::string name(int i) { return "bundle" + std::to_string(i); }

    // The order matters: the server is given paths inside the folder, so the folder is made first
    // and destroyed last. Both are ready when the constructor's body runs.
    TemporaryFolder folder;
    GameServer::Server server{{.folder = folder.path, .bundles = folder.path / "bundles", .keepConnections = true}};
};

Bundles& bundles() {
    // Packing 2,000 files is slow, so it happens once and outside the timed loops.
    static Bundles bundles;
    return bundles;
}

// Frames as fast as they go, each as long as it takes.
template <class Condition>
void stepUntil(engine::World& world, Condition condition) {
    using Clock = std::chrono::steady_clock;
    // The condition is checked before each step, so one that already holds costs no frame. The
    // first step gets a length of almost zero.
    for (auto last = Clock::now(); !condition();) {
        const auto now = Clock::now();
        world.step(std::chrono::duration<float>(now - last).count());
        last = now;
    }
}

// What they take in themselves: the same files over as many connections.
void downloadWithCurl(benchmark::State& state) {
    const auto& folder = bundles().folder.path;
    // --fail turns an HTTP error into a failing exit code, which the loop below reports;
    // --create-dirs makes the output folder.
    const std::string command =
        "curl --silent --no-progress-meter --fail --create-dirs --parallel --parallel-max 5 --cacert " +
        bundles().server.certificate().string() + " --config " + (folder / "files.txt").string();
    for (auto _ : state)
        if (std::system(command.c_str()) != 0) state.SkipWithError("curl failed");
}
BENCHMARK(downloadWithCurl)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);

void downloadBundles(benchmark::State& state) {
    const engine::Folders folders(bundles().folder.path / "client");
    engine::World world;
    engine::Node::create("bundles")->add<Manager>();
    Manager::Initialize(bundles().server.root() + "/bundles", "1", ZORNFW::Ab::Define::Language::ja);
    bool isListed = false;
    Manager::LoadInitializeData(
        true, [&] { isListed = true; },
        [](const auto& path, const auto&, const auto& error) { throw std::runtime_error(path + ": " + error.what()); });
    // The list of bundles has to be there before DataList() can be asked for it.
    stepUntil(world, [&] { return isListed; });
    for (auto _ : state) {
        state.PauseTiming();
        // Without this, later rounds would find the files of the first; the removal itself isn't
        // timed.
        Manager::RemoveCaches();
        state.ResumeTiming();
        int arrived = 0;
        // The callback holds arrived by reference, so the round must not end before IsDone. Only
        // data that really exists is counted.
        Manager::Download(Manager::DataList(), [&](const auto& data) { arrived += data->IsExists(); });
        stepUntil(world, Manager::IsDone);
        if (arrived != count) state.SkipWithError("some bundles didn't arrive");
    }
}
BENCHMARK(downloadBundles)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);

}  // namespace
