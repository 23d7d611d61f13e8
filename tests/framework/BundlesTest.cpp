/*
 * Tests the client's bundles from the list of files up to assets and scenes. Catalogue and Bundle
 * are tested alone; the rest runs a Manager against a local server with freshly packed files. The
 * fixture packs, starts the client and loads its list, and a test then orders troubles from the
 * server, asks for files and steps the world until the answers are there. The counts of requests
 * at the server show whether a file came from the cache or over the network.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <thread>

#include "engine/assets/Resources.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/world/World.h"
#include "framework/ab/Bundle.h"
#include "framework/ab/CRC32.h"
#include "framework/ab/Manager.h"
#include "framework/ab/ProxyManager.h"
#include "packer/Packer.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

using namespace ZORNFW::Ab;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

TEST(Catalogue, ReadsItsListAndRefusesWhatIsDamaged) {
    Catalogue catalogue;
    // The first line is the version, and then comes one file a line, with tabs between name,
    // saving, type, category, tags, size, checksum in hex and the numbers of the files it needs.
    // What is missing at the end of a line takes its default, as for "b", and reading stops at the
    // first [EOF].
    catalogue.read(
        "7\na\t1\tRaw\tcat\tred,blue\t12\t00fF\nb\n\nc/"
        "d\t0\tPack\t\t\t0\tno\t1,,9\ne\t0\tNone\n[EOF]\nignored\n[EOF]\n",
        "7");
    const auto a = catalogue.find("a"), b = catalogue.find("b"), c = catalogue.find("c/d");
    EXPECT_TRUE(a->save && a->isHashCheck && !a->IsAsset());
    EXPECT_EQ(a->size, 12);
    EXPECT_EQ(a->hash, 0xffu);
    EXPECT_TRUE(!b->save && !b->isHashCheck && b->IsAsset());
    EXPECT_FALSE(c->isHashCheck);
    EXPECT_THAT(catalogue.withTag("blue"), ElementsAre(a));
    EXPECT_THAT(catalogue.ofCategory("cat"), ElementsAre(a));
    EXPECT_THAT(catalogue.dependencies(*c),
                ElementsAre(b, a));  // an empty place is the first file, and there is no ninth

    using Code = Exception::Code;
    // Lists that are cut short, of another version or with unreadable values, and names that would
    // lead out of their folder.
    const std::pair<std::string, Code> damaged[]{
        {"7\na\n", Code::Parse},
        {"7\na\n[EOF]\r\n", Code::Parse},
        {"8\na\n[EOF]\n", Code::Version},
        {"7\na\t1\tNonsense\n[EOF]\n", Code::Parse},
        {"7\na\t1\tRaw\t\t\tmuch\n[EOF]\n", Code::Parse},
        {"7\n../a\n[EOF]\n", Code::Parse},
        {"7\na/../../b\n[EOF]\n", Code::Parse},
        {"7\n/a\n[EOF]\n", Code::Parse},
        {"7\na\\b\n[EOF]\n", Code::Parse},
    };
    for (const auto& [list, code] : damaged) {
        SCOPED_TRACE(list);
        try {
            catalogue.read(list, "7");
            ADD_FAILURE() << "was read";
        } catch (const Exception& error) {
            EXPECT_EQ(error.code, code);
        }
    }
    // The four files of the first list are still there, so a list that fails leaves the old one
    // untouched.
    EXPECT_EQ(catalogue.all().size(), 4u);
    catalogue.read("7\na[EOF]\n", "7");  // no line of its own
    EXPECT_TRUE(catalogue.find("a[EOF]"));
}

TEST(Catalogue, RemembersChecksums) {
    Catalogue catalogue;
    catalogue.setCachedHash("known", 0xA);
    // A checksum that is already set wins over the one read, so "known" stays A. Lines with two
    // colons or without a hex number are dropped.
    catalogue.readHashes("new:00fe\nknown:1\ntwo:colons:2\nbad:xyz\n");
    EXPECT_EQ(catalogue.writeHashes(), "known:A\nnew:FE\n");
}

TEST(Bundle, LeavesWhatAnotherOneHasToo) {
    const auto load = [](const std::string& text) {
        return std::make_unique<Bundle>(engine::Archive::openBytes(engine::Archive::pack({{"shared.txt", text}})));
    };
    auto first = load("1"), second = load("2");
    // The bundle opened last hides the same path in earlier ones, and releasing it brings the
    // earlier one back.
    EXPECT_EQ(engine::Resources::read("shared.txt"), "2");
    second = nullptr;
    EXPECT_EQ(engine::Resources::read("shared.txt"), "1");
    first = nullptr;
    EXPECT_EQ(engine::Resources::read("shared.txt"), std::nullopt);
}

// A client with its cache, and a server with the bundles "one" and "two" and the file "raw".
struct Bundles : testing::Test {
    Bundles() {
        // Has to come before start(), which makes the first request to this server.
        engine::HttpExchange::trust(server.certificate());
        Packing::Packer packer(folder.path / "bundles/Android/7/ja", "7");
        // Loading "one" has to bring "two" along, which later tests count on.
        packer.add({.name = "one", .needs = {"two"}, .source = "1", .make = [] { return archive("1"); }});
        packer.add({.name = "two", .source = "2", .make = [] { return archive("2"); }});
        packer.add({.name = "raw", .type = "Raw", .source = "r", .make = [] { return std::string(100000, 'r'); }});
        packer.add({.name = "figure.prefab", .source = "f", .make = [] {
                        return engine::Archive::pack({{"figure.xml", "<group/>"}});
                    }});
        EXPECT_EQ(packer.pack(), 4);
        // Nothing has changed since the first run, so nothing is packed again.
        EXPECT_EQ(packer.pack(), 0);
        start();
    }
    static std::string archive(const std::string& text) { return engine::Archive::pack({{"text.txt", text}}); }

    // Starts the client anew, as after a restart of the program: the world and its Manager are
    // replaced, while the cache on disk stays. It returns once the list has arrived, because
    // GetData() needs that.
    void start() {
        world.emplace();
        engine::Node::create("bundles")->add<Manager>();
        Manager::Initialize(server.root() + "/bundles", "7", Define::Language::ja);
        Manager::On().loadError.add(
            [this](const auto&, const Entry& data, const auto&) { failed.push_back(data->name); });
        std::string outcome;
        // Either handler fills the outcome, so the wait below ends on failure too and the text of
        // the error appears in the message.
        Manager::LoadInitializeData(
            true, [&] { outcome = "complete"; },
            [&](const auto&, const auto&, const auto& error) { outcome = error.what(); });
        EXPECT_TRUE(until([&] { return !outcome.empty(); }));
        EXPECT_EQ(outcome, "complete");
    }

    template <class Condition>
    bool until(Condition condition) {
        // Each turn is a millisecond for the world and at least 0.2 for the server's threads. It
        // gives up after 20000 turns, some four seconds or more, so a lost answer fails the test
        // instead of hanging it.
        for (int i = 0; i < 20000 && !condition(); ++i) {
            world->step(0.001f);
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return condition();
    }
    // Asks for files and waits for the answers: their names, with "-" before those that can't be had.
    std::vector<std::string> get(const std::vector<std::string>& names, bool downloadOnly = false) {
        std::vector<std::string> answers;
        const auto answer = [&](const Entry& data) {
            answers.push_back((Manager::Exists(data) ? "" : "-") + data->name);
        };
        const auto files = Manager::GetData(names);
        if (downloadOnly)
            Manager::Download(files, answer);
        else
            Manager::Load(files, answer);
        EXPECT_TRUE(until([] { return Manager::IsDone(); }));
        return answers;
    }
    // How often the server was asked for the file, failed tries included.
    int asked(const std::string& name) const { return server.count("bundles/Android/7/ja/assets/" + name); }
    std::filesystem::path cached(const std::string& name) const { return Manager::CacheFile(*Manager::GetData(name)); }

    // Members go in reverse order: the world ends before the server that it talks to, and the
    // folder with the files of both is removed last.
    TemporaryFolder folder;
    engine::Folders folders{folder.path / "client"};
    GameServer::Server server{{.folder = folder.path, .bundles = folder.path / "bundles"}};
    std::optional<engine::World> world;
    std::vector<std::string> failed;
};

TEST_F(Bundles, AreFetchedOnceAndRepaired) {
    EXPECT_THAT(get({"one", "raw"}), UnorderedElementsAre("one", "raw"));
    EXPECT_EQ(Manager::GetData("one")->asset->read("text.txt"), "1");
    EXPECT_TRUE(Manager::GetData("two")->IsLoaded());  // needed by the first
    Manager::Unload("one");
    // Unloading frees the memory but not the file in the cache, so both still exist.
    EXPECT_TRUE(Manager::GetData("one")->IsExists());
    EXPECT_TRUE(Manager::GetData("two")->IsExists());
    Manager::Unload("one");  // once too often

    start();
    EXPECT_THAT(get({"one", "two", "raw"}, true), UnorderedElementsAre("one", "two", "raw"));
    // One request for each since the beginning: after the restart everything came from the cache.
    EXPECT_EQ(asked("one") + asked("two") + asked("raw"), 3);

    // Three kinds of damage: too short, missing, and of the right length with a wrong first byte,
    // which the size alone can't reveal. Opened as an fstream, the last file is not emptied before
    // writing.
    std::ofstream(cached("one")) << "cut";
    std::filesystem::remove(cached("two"));
    std::fstream(cached("raw")) << 'x';  // altered, but as long as before
    start();
    EXPECT_THAT(get({"one", "two", "raw"}), UnorderedElementsAre("one", "two", "raw"));
    // Each was fetched once more, which makes 3 + 3.
    EXPECT_EQ(asked("one") + asked("two") + asked("raw"), 6);
    EXPECT_EQ(Manager::GetData("raw")->bytes->front(), 'r');
}

TEST_F(Bundles, AreTriedFiveTimesAndAnsweredOnce) {
    const std::string url = "bundles/Android/7/ja/assets/raw";
    // The troubles are used up one after the other: an error, a broken transfer and wrong
    // contents. The fourth try succeeds, and since the file did arrive, no loadError is raised.
    server.expect({.url = url, .status = 500});
    server.expect({.url = url, .cut = true});
    server.expect({.url = url, .text = "other bytes"});
    EXPECT_THAT(get({"raw"}), UnorderedElementsAre("raw"));
    EXPECT_EQ(asked("raw"), 4);
    EXPECT_THAT(failed, IsEmpty());

    // Five failures use up the tries. Both who asked get their answer, but loadError is raised
    // once for the file.
    server.expect({.url = "bundles/Android/7/ja/assets/two", .times = 5, .drop = true});
    EXPECT_THAT(get({"two", "two", "raw"}), UnorderedElementsAre("-two", "-two", "raw"));
    EXPECT_THAT(failed, ElementsAre("two"));
    EXPECT_FALSE(std::filesystem::exists(cached("two")));
}

TEST_F(Bundles, AreUsedAlthoughTheyCantBeKept) {
    std::vector<std::string> unwritten;
    Manager::On().failedWrite.add(
        [&](const auto&, const Entry& data, const auto&) { unwritten.push_back(data->name); });
    const auto raw = Manager::GetData("raw");
    // A folder with something in it stands where the file belongs, so the finished download can't
    // be put there.
    std::filesystem::create_directories(cached("raw") / "in the way");
    EXPECT_THAT(get({"raw"}), ElementsAre("raw"));
    EXPECT_EQ(raw->bytes->size(), 100000u);
    EXPECT_THAT(unwritten, ElementsAre("raw"));
    // The partial file must not be left behind when it can't be moved to its place.
    EXPECT_TRUE(std::filesystem::is_empty(Manager::AssetPath() / "unfinished"));
    std::filesystem::remove_all(cached("raw"));
    Manager::Unload(raw);
    // It was held in memory alone, so nothing remains after the release.
    EXPECT_FALSE(Manager::Exists(raw));
}

TEST_F(Bundles, AreNotThereWithoutTheirList) {
    const std::string url = "bundles/Android/7/ja/ab_list.txt";
    // The first trouble lasts for five tries, so that no retry gets through. The other two arrive
    // whole and fail when they are read.
    const std::pair<GameServer::Trouble, Exception::Code> troubles[]{
        {{.url = url, .times = 5, .status = 500}, Exception::Code::Unknown},
        {{.url = url, .text = "7\none\n"}, Exception::Code::Parse},
        {{.url = url, .text = "8\none\n[EOF]\n"}, Exception::Code::Version},
    };
    for (const auto& [trouble, code] : troubles) {
        server.expect(trouble);
        std::vector<Exception::Code> outcomes;
        Manager::LoadInitializeData(
            true, [] { ADD_FAILURE() << "is complete"; },
            [&](const auto&, const auto&, const std::exception& error) {
                // The cast throws if the error is of another type, and the comparison below shows
                // that one failure is reported exactly once.
                outcomes.push_back(dynamic_cast<const Exception&>(error).code);
            });
        EXPECT_TRUE(until([] { return Manager::IsDone(); }));
        EXPECT_THAT(outcomes, ElementsAre(code));
    }
}

TEST_F(Bundles, CanBeWantedByTwoLoadersAtOnceAndAborted) {
    std::vector<std::string> answers;
    const auto two = Manager::GetData("two");
    server.expect({.url = "bundles/Android/7/ja/assets/two", .delay = 0.1});
    Manager::Download({two}, [&](const Entry& data) { answers.push_back("a" + data->name); });
    // Sends the first request off. The server's delay keeps it under way while the second loader
    // asks for the same file.
    world->step(0.01f);
    Manager::Load(two, [&](const Entry& data) { answers.push_back(data->IsLoaded() ? "loaded" : "missing"); });
    EXPECT_TRUE(until([] { return Manager::IsDone(); }));
    EXPECT_THAT(answers, ElementsAre("atwo", "loaded"));
    // The second loader has joined the running download instead of starting its own.
    EXPECT_EQ(asked("two"), 1);

    server.expect({.url = "bundles/Android/7/ja/assets/raw", .delay = 0.1});
    Manager::Load(Manager::GetData("raw"), [&](const Entry&) { answers.push_back("never"); });
    world->step(0.01f);
    Manager::Abort();
    EXPECT_TRUE(until([] { return Manager::LoadDataNum() == 0; }));
    // Still the two from above: an aborted request gets no answer at all, neither good nor bad.
    EXPECT_EQ(answers.size(), 2u);
    EXPECT_TRUE(Manager::GetData("raw")->IsNeedDownload());
    // After the abort the same file can be asked for again.
    EXPECT_THAT(get({"raw"}), UnorderedElementsAre("raw"));
}

TEST_F(Bundles, ReachTheOthersWhenAHandlerFails) {
    // Takes the log lines about the errors that are thrown here on purpose.
    const engine::LogListener quiet([](auto...) {});
    const auto fail = [](const auto&...) { throw std::runtime_error("broken"); };
    Manager::On().loadError.add(fail);
    server.expect({.url = "bundles/Android/7/ja/assets/two", .times = 5, .drop = true});
    // This request and the one in get() wait for the same file. The handler here throws, and the
    // other must still hear of the failure.
    Manager::Load(Manager::GetData("two"), fail);
    EXPECT_THAT(get({"two", "raw"}), UnorderedElementsAre("-two", "raw"));
}

// As when a screen ends that still fetches a picture.
TEST_F(Bundles, ReachOthersWhenALoaderIsDestroyed) {
    const auto raw = Manager::GetData("raw");
    server.expect({.url = "bundles/Android/7/ja/assets/raw", .delay = 0.1});
    // A loader of its own beside the Manager's, on a node that can be destroyed separately.
    const auto screen = Loader::Create({}, 4, 1);
    screen->Request(
        raw, [](const Entry&) { ADD_FAILURE() << "the screen is gone"; }, false);
    // The step lets the screen's loader begin the download, so that the Manager's finds it running
    // and has to wait for it.
    world->step(0.01f);
    std::vector<std::string> answers;
    Manager::Load(raw, [&](const Entry& data) { answers.push_back(data->name); });
    world->step(0.01f);
    EXPECT_TRUE(raw->IsDownloading());
    // Goes in the middle of the download; the other loader has to get the file all the same, and
    // the screen's handler must stay silent.
    screen->node().destroyNow();
    EXPECT_TRUE(until([] { return Manager::IsDone(); }));
    EXPECT_THAT(answers, ElementsAre("raw"));
    EXPECT_TRUE(raw->IsLoaded());
}

TEST_F(Bundles, OfAnOldListLeaveTheNewOnesAlone) {
    get({"one"});
    // Keeps the entry of the first list beyond Clear(), as a late user of it would.
    const auto old = Manager::GetData("one");
    Manager::UnloadAll();
    Manager::Clear();
    start();
    get({"two"});
    // The "two" that it needs is the entry of its own list. If it were looked up by name, this
    // would release the new one.
    Manager::Unload(old);  // which needed "two"
    EXPECT_TRUE(Manager::GetData("two")->IsLoaded());
}

TEST_F(Bundles, ThatStandStillAreGivenUp) {
    server.expect({.url = "bundles/Android/7/ja/assets/raw", .delay = 0.3});
    Manager::Load(Manager::GetData("raw"), {});
    // The request has to be at the server before time is moved on, or the silence wouldn't be the
    // server's.
    EXPECT_TRUE(until([&] { return asked("raw") == 1; }));
    // Silence is measured in the world's time, so eight seconds go by at once while the server
    // holds its answer back for 0.3 real ones.
    for (int i = 0; i < 4; ++i) world->step(2);  // nothing came for four seconds, so it is asked for again
    EXPECT_TRUE(until([] { return Manager::GetData("raw")->IsLoaded(); }));
    EXPECT_EQ(asked("raw"), 2);
}

TEST_F(Bundles, GiveTheirAssetToAllWhoAskForIt) {
    engine::Node::create("proxies")->add<ProxyManager>();
    std::vector<std::string> answers;
    const auto ask = [&](const std::string& name, const std::string& file) {
        const auto proxy = engine::Node::create(name)->add<LoadProxy>();
        // Has to be set before Load(), because an asset that is already there is handed over
        // within that call, as "third" shows.
        proxy->onLoaded = [&answers](const Asset& asset, LoadProxy& proxy) {
            answers.push_back(proxy.node().name() + (asset.object ? "" : " nothing"));
        };
        ProxyManager::Load(file, proxy);
    };
    ask("unknown", "none.prefab");
    ask("first", "figure.prefab");
    ask("second", "figure.prefab");
    // Two answers for three who asked: a file that isn't in the list gets none.
    EXPECT_TRUE(until([&] { return answers.size() == 2; }));
    // Those who wait are served from the last to the first.
    EXPECT_THAT(answers, ElementsAre("second", "first"));
    ask("third", "figure.prefab");
    EXPECT_THAT(answers, ElementsAre("second", "first", "third"));
    EXPECT_EQ(asked("figure.prefab"), 1);

    // An asset outlives its bundle's release, but not the last who holds it.
    const std::weak_ptr<Bundle> bundle = Manager::GetData("figure.prefab")->asset;
    Manager::Unload("figure.prefab");
    ProxyManager::Purge(false);
    EXPECT_FALSE(bundle.expired());
    // The proxies are the last who hold the asset; once their nodes are gone, the next Purge()
    // lets the bundle go.
    for (const char* name : {"first", "second", "third"}) world->findByName(name)->destroyNow();
    ProxyManager::Purge(false);
    EXPECT_TRUE(bundle.expired());
}

TEST_F(Bundles, EachPlaceGetsTheLastAssetThatItAskedFor) {
    engine::Node::create("proxies")->add<ProxyManager>();
    std::string answers;
    const auto place = [&](const std::string& name) { return engine::Node::create(name)->add<LoadProxy>(); };
    const auto note = [&answers](const std::string& file) {
        return [&answers, file](const Asset&, LoadProxy& proxy) { answers += proxy.node().name() + ":" + file + " "; };
    };

    // Asked for while the place was hidden.
    const auto hidden = place("hidden");
    hidden->node().setActive(false);
    // The second request replaces the first while the place is hidden, and nothing is fetched
    // before it is shown. So the prefab is never asked for at the server.
    for (const char* file : {"figure.prefab", "one"}) {
        hidden->onLoaded = note(file);
        ProxyManager::Load(file, hidden);
    }
    hidden->node().setActive(true);
    EXPECT_TRUE(until([&] { return !answers.empty(); }));
    EXPECT_EQ(answers, "hidden:one ");
    EXPECT_EQ(asked("figure.prefab"), 0);

    hidden->node().destroyNow();

    // Asked for when the first one came, beside a handler that fails.
    const engine::LogListener quiet([](auto...) {});
    answers.clear();
    const auto last = place("last"), restless = place("restless"), broken = place("broken");
    last->onLoaded = note("figure.prefab");
    // Replaces itself while it runs and then still reads its own copy of the file name, so the
    // caller must keep the running handler alive until it returns.
    restless->onLoaded = [&, file = std::string("one")](const Asset&, LoadProxy& proxy) {
        proxy.onLoaded = note(file);
        ProxyManager::Load(file, &proxy);
    };
    broken->onLoaded = [](const Asset&, LoadProxy&) { throw std::runtime_error("broken"); };
    // Answers go from the last to the first, so the one that throws comes before the others and
    // must not stop them.
    for (const auto& proxy : {last, restless, broken}) ProxyManager::Load("figure.prefab", proxy);
    // "last" comes first here, because "restless" notes nothing until its second file has been
    // loaded as well.
    const std::string all = "last:figure.prefab restless:one ";
    EXPECT_TRUE(until([&] { return answers.size() >= all.size(); }));
    EXPECT_EQ(answers, all);
}

TEST_F(Bundles, OpenOneStageAtATime) {
    get({"figure.prefab"});
    // Opening the second stage ends the first, though not before the next step.
    const auto first = Manager::LoadScene("figure"), second = Manager::LoadScene("figure");
    // A name without a bundle gives nothing and leaves the open stage alone, as the check of the
    // second one shows.
    EXPECT_FALSE(Manager::LoadScene("nowhere"));
    world->step(0.1f);
    EXPECT_FALSE(first);
    EXPECT_TRUE(second);
    Manager::Unload("figure.prefab");
    // A stage can be opened only while its bundle is loaded; the file in the cache is not enough.
    EXPECT_FALSE(Manager::LoadScene("figure"));
}

}  // namespace
