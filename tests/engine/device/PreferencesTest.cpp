#include "engine/device/Preferences.h"

#include <gmock/gmock.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "tests/support/TemporaryFolder.h"

using namespace engine;

namespace {

struct PreferencesTest : testing::Test {
    TemporaryFolder folder;
    std::filesystem::path file = folder.path / "new" / "preferences.xml";
};

TEST_F(PreferencesTest, RemembersEachKindOfValue) {
    const std::string text = " <悪魔 & \"友\">\n\t";
    {
        Preferences preferences(file);
        EXPECT_EQ(&Preferences::current(), &preferences);
        EXPECT_EQ(preferences.integer("level", 2), 2);
        preferences.set("name", text);
        preferences.set("level", -7);
        preferences.set("volume", 0.1);
        preferences.set("gone", 1);
        preferences.remove("gone");
        preferences.save();
        preferences.set("unsaved", 1);
    }
    const Preferences preferences(file);
    EXPECT_EQ(preferences.text("name"), text);
    EXPECT_EQ(preferences.integer("level"), -7);
    EXPECT_EQ(preferences.number("volume"), 0.1f);
    EXPECT_FALSE(preferences.has("gone"));
    EXPECT_FALSE(preferences.has("unsaved"));
    EXPECT_EQ(preferences.text("level", "of another kind"), "of another kind");
    EXPECT_EQ(std::filesystem::status(file).permissions(), std::filesystem::perms(0600));
}

TEST_F(PreferencesTest, AreWholeAfterACrashWhileSaving) {
    Preferences(file).save();
    for (int delay = 0; delay < 20; ++delay) {
        const pid_t child = fork();
        if (child == 0) {
            Preferences preferences(file);
            for (int round = 0;; ++round) {
                for (int i = 0; i < 200; ++i) preferences.set("key" + std::to_string(i), round);
                preferences.save();
            }
        }
        usleep(2000 + delay * 500);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        const Preferences preferences(file);
        for (int i = 1; i < 200; ++i)
            ASSERT_EQ(preferences.integer("key" + std::to_string(i)), preferences.integer("key0"));
    }
}

TEST_F(PreferencesTest, KeepABrokenFileAsideAndAFailedSaveForLater) {
    std::vector<std::string> errors;
    const LogListener listener([&](LogLevel, std::string_view line) { errors.emplace_back(line); });
    writeFile(file, "<preferences><text key=");
    Preferences preferences(file);
    EXPECT_EQ(errors.size(), 1u);
    EXPECT_EQ(readFile(file.string() + ".broken"), "<preferences><text key=");

    preferences.set("account", "a1");
    std::filesystem::create_directory(file);  // in the way
    preferences.save();
    EXPECT_EQ(errors.size(), 2u);
    std::filesystem::remove(file);
    preferences.save();
    EXPECT_EQ(Preferences(file).text("account"), "a1");
}

TEST(Files, AreReadWholeNowOrLater) {
    const TemporaryFolder folder;
    const std::string contents("\0binary\n", 8);
    writeFile(folder.path / "a", contents);
    EXPECT_EQ(readFile(folder.path / "a"), contents);
    EXPECT_EQ(readFile(folder.path / "missing"), std::nullopt);
    FileRead read = readFileLater(folder.path / "a");
    while (!isReady(read)) usleep(100);
    EXPECT_EQ(read.get(), contents);
    EXPECT_THROW(writeFile(folder.path / "a" / "b", ""), std::system_error);
}

}  // namespace
