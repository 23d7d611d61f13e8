#include "engine/window/Application.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <gmock/gmock.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <chrono>

#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/world/Absence.h"

using namespace engine;

// The machine's clocks, for a test that can't send it to sleep.
static time_t slept = 0;
extern "C" int clock_gettime(clockid_t clock, timespec* time) noexcept {
    const auto result = int(syscall(SYS_clock_gettime, clock, time));
    if (clock == CLOCK_BOOTTIME) time->tv_sec += slept;
    return result;
}

namespace {

void push(uint32_t type, const std::function<void(SDL_Event&)>& fill) {
    SDL_Event event{};
    fill(event);
    event.type = type;
    SDL_PushEvent(&event);
}

void pushFinger(uint32_t type, int finger, float x, float y) {
    push(type, [&](SDL_Event& event) {
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
    });
}

TEST(Application, HandsTheDeviceOnInOrderAndShowsWhatWasDrawn) {
    Application application("test", {64, 48});
    World& world = application.world();
    std::string heard;
    world.onPause.add([&] { heard += "pause "; });
    world.onResume.add([&] { heard += "resume "; });
    world.onBack.add([&] { heard += "back "; });
    world.screen().onPointer.add([&](const PointerInput& pointer) {
        heard += std::to_string(pointer.finger) + "@" + std::to_string(int(pointer.position.x)) + "," +
                 std::to_string(int(pointer.position.y)) + " ";
    });
    world.screen().onText.add([&](const std::string& text) { heard += text + " "; });

    push(SDL_MOUSEBUTTONDOWN, [](SDL_Event& event) {
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = 3;
        event.button.y = 8;
    });
    pushFinger(SDL_FINGERDOWN, 70, 0.5f, 0.25f);
    pushFinger(SDL_FINGERDOWN, 71, 0.5f, 0.5f);
    pushFinger(SDL_FINGERUP, 70, 0.5f, 0.25f);
    push(SDL_TEXTINPUT, [](SDL_Event& event) { std::string("悪魔").copy(event.text.text, 31); });
    for (const uint32_t type : {SDL_KEYDOWN, SDL_KEYUP})
        push(type, [](SDL_Event& event) { event.key.keysym.sym = SDLK_ESCAPE; });
    for (const uint8_t change : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED})
        push(SDL_WINDOWEVENT, [&](SDL_Event& event) { event.window.event = change; });
    world.join(World::Phase::Drawing, [] {
        glClearColor(1, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    });
    application.step(0.1f);
    EXPECT_EQ(heard, "0@3,40 0@32,36 1@32,24 0@32,36 悪魔 back pause resume ");

    const auto picture = Texture::decode(application.picture()->encode());
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->width(), 64);
    EXPECT_EQ(picture->height(), 48);
    EXPECT_THAT(std::vector(picture->pixels().begin(), picture->pixels().begin() + 4),
                testing::ElementsAre(255, 0, 0, 255));
}

TEST(Application, RunsNoFasterThanTheWorldWants) {
    Application application("test", {64, 48});
    World& world = application.world();
    world.framesPerSecond = 50;
    int frames = 0;
    bool ended = false;
    world.join(World::Phase::Drawing, [&] {
        if (++frames == 10) world.quit();
    });
    world.onQuit.add([&] { ended = true; });
    const auto start = std::chrono::steady_clock::now();
    application.run();
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(200));
    EXPECT_GE(world.time().unscaledTime, 0.2);
    EXPECT_EQ(frames, 10);
    EXPECT_TRUE(ended);
}

TEST(Application, CountsTheTimeThatTheDeviceSleptButMovesNothingForIt) {
    Application application("test", {64, 48});
    World& world = application.world();
    constexpr int night = 8 * 60 * 60;
    int frames = 0;
    float longest = 0;
    world.join(World::Phase::Drawing, [&] {
        longest = std::max(longest, world.time().unscaledDelta);
        if (++frames == 2) slept = night;
        if (frames == 4) world.quit();
    });
    application.run();
    EXPECT_LT(longest, 10);
    EXPECT_NEAR(world.part<Absence>().seconds, night, 0.1);
}

}  // namespace
