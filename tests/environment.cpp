#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/base/Random.h"
#include "game/battle/skip.h"

// The leak checker guesses where libraries keep their threads' data, and breaks off when it guesses wrong.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
// These libraries keep some memory until the program ends. Some of it comes from g_malloc0, which has no frame pointer
// to tell who has called it; nothing of ours does but the addresses that a web page takes apart.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libdbus-1.so\nleak:libWPEWebKit\nleak:g_malloc0\n";
}

namespace {

// Every test rolls the same dice, however many have run before it. TEST_SEED chooses others.
class SameDice : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        const char* chosen = std::getenv("TEST_SEED");
        const int seed = chosen ? std::atoi(chosen) : 1;
        engine::random().seed(uint32_t(seed));
        Ashgrove::Scenes::Battle::fixedSeed = seed;
    }
};

[[gnu::constructor]] void prepare() {
    // No test opens a window or talks to somebody's desktop, however it is started.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    for (const char* desktop : {"DISPLAY", "WAYLAND_DISPLAY"}) unsetenv(desktop);
    testing::UnitTest::GetInstance()->listeners().Append(new SameDice);
}

}  // namespace
