#include "engine/device/Device.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/CrashReport.h"
#include "engine/device/LinkBox.h"
#include "engine/device/Reminders.h"
#include "engine/device/Secrets.h"
#include "tests/support/TemporaryFolder.h"

using namespace engine;

namespace {

// Sets a variable of the environment for one test.
struct Environment {
    Environment(const char* name, const std::string& value) : name(name) {
        if (const char* old = std::getenv(name)) before = old;
        setenv(name, value.c_str(), 1);
    }
    ~Environment() { before ? setenv(name, before->c_str(), 1) : unsetenv(name); }
    const char* name;
    std::optional<std::string> before;
};

TEST(DeviceTest, BringsLinksToTheClientThatRuns) {
    const TemporaryFolder folder;
    const auto place = folder.path / "new" / "links";
    EXPECT_FALSE(LinkBox::post(place, {"a://1"}));
    LinkBox box(place);
    EXPECT_TRUE(LinkBox::post(place, {}));
    EXPECT_TRUE(LinkBox::post(place, {"a://1", "b://2?x=悪魔"}));
    EXPECT_THAT(box.take(), testing::ElementsAre("", "a://1", "b://2?x=悪魔"));
    EXPECT_THAT(box.take(), testing::IsEmpty());
}

TEST(DeviceTest, OpensOnlyHttpsAddressesAndWithoutAShell) {
    const LogListener quiet([](auto...) {});
    const TemporaryFolder folder;
    const auto opened = folder.path / "opened";
    writeFile(folder.path / "xdg-open", "#!/bin/sh\nprintf '%s|' \"$@\" > '" + opened.string() + ".new'\nmv '" +
                                            opened.string() + ".new' '" + opened.string() + "'\n");
    std::filesystem::permissions(folder.path / "xdg-open", std::filesystem::perms::owner_all);
    const Environment path("PATH", folder.path.string() + ":" + std::getenv("PATH"));

    Device device;
    for (const char* address :
         {"http://a.example", "file:///etc/passwd", "--help", "", "https:///a", "https://a.example/ --help"})
        EXPECT_FALSE(device.open(address)) << address;
    const std::string address = "https://a.example/?a=1&b=$(id);'\"`id`";
    EXPECT_TRUE(device.open(address));
    for (int i = 0; i < 1000 && !std::filesystem::exists(opened); ++i) usleep(5000);
    EXPECT_EQ(readFile(opened), address + "|");
}

TEST(DeviceTest, KnowsThePlayersLanguage) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"zh_TW.UTF-8", "zh", "TW"}, {"ja", "ja", ""}, {"C.UTF-8", "", ""}, {"de_AT@euro", "de", "AT"}};
    for (const auto& [locale, language, country] : cases) {
        const Environment all("LC_ALL", locale);
        EXPECT_EQ(Device().language(), language);
        EXPECT_EQ(Device().country(), country);
    }
}

TEST(CrashReportTest, TellsWhatHappenedBeforeACrash) {
    const TemporaryFolder folder;
    const auto file = folder.path / "new" / "crash.txt";
    EXPECT_EXIT(
        {
            CrashReport report;
            report.writeTo(file);
            report.set("build", "12");
            for (int i = 0; i <= 100; ++i) report.breadcrumb("c:" + std::to_string(i));
            std::abort();
        },
        testing::KilledBySignal(SIGABRT), "");
    EXPECT_THAT(readFile(file).value_or(""),
                testing::AllOf(testing::StartsWith("build: 12\nc:1\n"), testing::EndsWith("c:100\n")));
}

TEST(RemindersTest, AreShownOnceWhenTheyAreDue) {
    struct : Device {
        void notify(const std::string& text) override { shown += text + " "; }
        std::string shown;
    } device;
    Reminders reminders;
    reminders.set(1, "late", 2000);
    reminders.set(2, "early", 1000);
    reminders.set(3, "never", 1000);
    reminders.set(1, "later", 3000);
    reminders.remove(3);
    for (const int now : {999, 1000, 2999, 5000, 6000}) reminders.showDue(now);
    EXPECT_EQ(device.shown, "early later ");
}

TEST(SecretsTest, StayInMemoryWithoutAKeyring) {
    const LogListener quiet([](auto...) {});
    const TemporaryFolder home;
    const Environment data("XDG_DATA_HOME", home.path), run("XDG_RUNTIME_DIR", home.path),
        bus("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere");
    Secrets secrets;
    EXPECT_EQ(secrets.text("a"), "");
    secrets.set("a", "secret");
    EXPECT_EQ(secrets.text("a"), "secret");
    EXPECT_EQ(Secrets().text("a"), "");
    EXPECT_TRUE(std::filesystem::is_empty(home.path));
}

// Run by the next test
TEST(SecretsTest, DISABLED_WithKeyring) {
    Secrets().set("a", "secret");
    EXPECT_EQ(Secrets().text("a"), "secret");
    Secrets().set("a", "");
    EXPECT_EQ(Secrets().text("a"), "");
}

TEST(SecretsTest, LieInTheKeyringOfTheDesktop) {
    const TemporaryFolder home;
    const Environment data("XDG_DATA_HOME", home.path), run("XDG_RUNTIME_DIR", home.path);
    const std::string test = std::filesystem::read_symlink("/proc/self/exe").string() +
                             " --gtest_also_run_disabled_tests --gtest_filter=SecretsTest.DISABLED_WithKeyring";
    EXPECT_EQ(std::system(("dbus-run-session -- sh -c 'printf password | gnome-keyring-daemon --unlock "
                           "--components=secrets && " +
                           test + "' > " + (home.path / "log").string() + " 2>&1")
                              .c_str()),
              0)
        << readFile(home.path / "log").value_or("");
}

}  // namespace
