/*
 * Opens an SDL window with an OpenGL ES 3 context and runs the world in it. run paces the frames
 * and measures time, and step moves the world on once. Within that step the Input phase calls
 * hearDevice, which turns SDL's events into calls on Screen, and the Drawing phase notes in isNew_
 * whether run has something to swap. hearDevice also sets paused_, which sends run into
 * waitWhilePaused, where events are heard but the world isn't stepped.
 */
#include "engine/window/Application.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <chrono>
#include <ctime>
#include <thread>

#include "engine/assets/Texture.h"
#include "engine/base/memory.h"
#include "engine/canvas/Pointers.h"
#include "engine/device/Reminders.h"
#include "engine/device/Screen.h"
#include "engine/window/gl/Renderer.h"
#include "engine/world/Absence.h"

namespace engine {
namespace {

[[noreturn]] void fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

// As large as the display has room for, in the same proportions.
glm::ivec2 fitted(glm::ivec2 size) {
    constexpr int titleBar = 48;
    SDL_Rect room;
    // SDL's video must be running by now, since the driver has no name before that. If the bounds
    // can't be had, the wanted size stands.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") || SDL_GetDisplayUsableBounds(0, &room) != 0)
        return size;
    // The 1 among the factors keeps a window from growing. With room for 1920 by 1040, 992 remain
    // beside the title bar, so 640 by 1136 shrinks by 992 / 1136, about 0.873, to a width of 558.
    const glm::vec2 share = glm::vec2(room.w, room.h - titleBar) / glm::vec2(size);
    return glm::vec2(size) * std::min({1.0f, share.x, share.y});
}

// Also those in which the device slept.
double secondsSinceBoot() {
    std::timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

}  // namespace

struct Application::Window {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    GLsync lastFrame = nullptr;         // until the driver has drawn it
    std::vector<SDL_FingerID> fingers;  // the place in the list is the finger's number; 0 is none
    std::optional<Rect> typing;

    // The context goes before the window it was made for. Either may still be null if the
    // Application constructor threw halfway.
    ~Window() {
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
    }

    // The driver may be one frame behind. More of them would fill its memory, and answer touches late.
    void showFrame() {
        SDL_GL_SwapWindow(window);
        // The new fence follows the frame just swapped, but the wait is for the one before: after
        // the third frame, for the second. The first has nothing to wait for. After a second at
        // most it goes on regardless.
        const GLsync last = std::exchange(lastFrame, glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0));
        if (!last) return;
        constexpr GLuint64 patience = 1'000'000'000;  // nanoseconds
        glClientWaitSync(last, GL_SYNC_FLUSH_COMMANDS_BIT, patience);
        glDeleteSync(last);
    }

    glm::ivec2 size() const {
        glm::ivec2 size;
        SDL_GL_GetDrawableSize(window, &size.x, &size.y);
        return size;
    }

    // From the window's own units, y down.
    glm::vec2 pixel(float x, float y) const {
        // Window units and pixels can differ on dense displays. With 640 by 1136 units and 1280 by
        // 2272 pixels, the point 100, 136 from the top becomes pixel 200, 2000 from the bottom.
        glm::ivec2 units;
        SDL_GetWindowSize(window, &units.x, &units.y);
        return glm::vec2(x, float(units.y) - y) * glm::vec2(size()) / glm::vec2(units);
    }

    PointerInput pointer(const SDL_TouchFingerEvent& event) {
        // Ids are stored plus 1, which keeps 0 free to mean an empty place. A finger keeps its
        // number until lifted: with two down as 0 and 1, lifting the first lets a third take 0
        // while the second stays 1.
        const auto known = std::ranges::find(fingers, event.fingerId + 1);
        const auto place = known != fingers.end() ? known : std::ranges::find(fingers, 0);
        // The number is taken before push_back, which would invalidate place.
        const int finger = int(place - fingers.begin());
        if (place == fingers.end()) fingers.push_back(0);
        fingers[size_t(finger)] = event.type == SDL_FINGERUP ? 0 : event.fingerId + 1;
        const auto phase = event.type == SDL_FINGERDOWN ? PointerInput::Phase::Down
                           : event.type == SDL_FINGERUP ? PointerInput::Phase::Up
                                                        : PointerInput::Phase::Moved;
        return {finger, phase, glm::vec2(event.x, 1 - event.y) * glm::vec2(size())};
    }

    void openKeyboard(const std::optional<Rect>& where) {
        if (where == typing) return;
        typing = where;
        if (!where) return SDL_StopTextInput();
        glm::ivec2 units;
        SDL_GetWindowSize(window, &units.x, &units.y);
        const glm::vec2 scale = glm::vec2(units) / glm::vec2(size());
        const SDL_Rect rect{int(where->min.x * scale.x), int(float(units.y) - where->max.y * scale.y),
                            int(where->size().x * scale.x), int(where->size().y * scale.y)};
        SDL_SetTextInputRect(&rect);
        SDL_StartTextInput();
    }
};

Application::Application(const std::string& title, glm::ivec2 size) : window_(std::make_unique<Window>()) {
    reuseMemory();
    // Otherwise SDL would report touches a second time as a mouse, and hearDevice would pass them
    // on as pointer 0.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no display");
    size = fitted(size);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_LoadLibrary(nullptr);  // so that the driver outlives this window, and the next one opens quickly
    window_->window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                                       SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window_->window) fail("no window");
    window_->context = SDL_GL_CreateContext(window_->window);
    if (!window_->context) fail("no OpenGL ES 3");
    // SDL may turn text input on together with the video, while typing starts out empty; the two
    // must agree.
    SDL_StopTextInput();
    world_.screen().size = window_->size();
    renderer_ = std::make_unique<gl::Renderer>();
    world_.join(World::Phase::Input, [this] { hearDevice(); });
    world_.join(World::Phase::Drawing, [this] { isNew_ = draws && renderer_->draw(); });
    Pointers::start();
}

// Members go in reverse order of declaration, so the world and the renderer are gone before the
// window takes the OpenGL context with it.
Application::~Application() = default;

void Application::run() {
    using Clock = std::chrono::steady_clock;  // stands still while the device sleeps
    Clock::time_point last = Clock::now(), next = last;
    double seen = secondsSinceBoot();
    while (!world_.isQuitting()) {
        if (paused_) {
            waitWhilePaused();
            // The pause must not reach the world as one long step, so last starts afresh. seen is
            // left alone: after a pause of 10 seconds the step stays short, and those 10 seconds
            // go to Absence below.
            last = Clock::now();
        }
        // A frame that came late shifts the schedule to now, so that no burst of frames follows to
        // catch up.
        next = std::max(next + std::chrono::nanoseconds(1'000'000'000 / world_.framesPerSecond), Clock::now());
        std::this_thread::sleep_until(next);
        const auto now = Clock::now();
        const float seconds = std::chrono::duration<float>(now - last).count();
        const double passed = secondsSinceBoot() - seen;
        world_.part<Absence>().seconds += passed - seconds;
        step(seconds);
        last = now;
        seen += passed;
        if (isNew_) window_->showFrame();
    }
    world_.onQuit();
}

void Application::step(float seconds) {
    world_.step(seconds);
    SDL_SetHint(SDL_HINT_ORIENTATIONS,
                world_.screen().turns ? "Portrait PortraitUpsideDown LandscapeLeft LandscapeRight" : "Portrait");
    window_->openKeyboard(world_.screen().typing);
}

void Application::show() {
    if (paused_) {
        // Restoring makes SDL send the event on which hearDevice resumes the world. If it wasn't
        // paused, the pair of calls below plays the same return.
        SDL_RestoreWindow(window_->window);
    } else {
        world_.onPause();
        world_.onResume();
    }
    SDL_RaiseWindow(window_->window);
}

// Nothing moves while the player can't see it.
void Application::waitWhilePaused() {
    while (paused_ && !world_.isQuitting()) {
        // Given no event to fill, SDL leaves what it finds in the queue for hearDevice. The
        // timeout brings the loop round in silence too, for onListen and the reminders.
        SDL_WaitEventTimeout(nullptr, 1000);
        hearDevice();
        if (paused_) Reminders::current().showDue();
    }
}

void Application::hearDevice() {
    onListen();
    Screen& screen = world_.screen();
    screen.size = window_->size();
    const auto pause = [this](bool paused) {
        // A repeated event changes nothing, so the world isn't paused or resumed twice in a row.
        if (std::exchange(paused_, paused) == paused) return;
        paused ? world_.onPause() : world_.onResume();
    };
    const auto mouse = [&](PointerInput::Phase phase, int x, int y) {
        screen.onPointer({0, phase, window_->pixel(float(x), float(y))});
    };

    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT:
                world_.quit();
                break;
            case SDL_APP_LOWMEMORY:
                returnMemory();
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_EXPOSED) renderer_->forget();
                if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) pause(true);
                if (event.window.event == SDL_WINDOWEVENT_RESTORED) pause(false);
                break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT)
                    mouse(PointerInput::Phase::Down, event.button.x, event.button.y);
                break;
            case SDL_MOUSEMOTION:
                mouse(PointerInput::Phase::Moved, event.motion.x, event.motion.y);
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    mouse(PointerInput::Phase::Up, event.button.x, event.button.y);
                break;
            case SDL_MOUSEWHEEL:
                screen.onWheel({window_->pixel(float(event.wheel.mouseX), float(event.wheel.mouseY)),
                                {event.wheel.preciseX, event.wheel.preciseY}});
                break;
            case SDL_FINGERDOWN:
            case SDL_FINGERMOTION:
            case SDL_FINGERUP:
                screen.onPointer(window_->pointer(event.tfinger));
                break;
            case SDL_KEYDOWN:
            case SDL_KEYUP: {
                const SDL_Keysym& key = event.key.keysym;
                // Taken before onKey runs, so that a handler which changes typing during this
                // event has no say in whether Escape means going back.
                const bool isWriting = screen.typing.has_value();
                screen.onKey({Key(key.sym), event.type == SDL_KEYDOWN, event.key.repeat != 0,
                              (key.mod & KMOD_SHIFT) != 0, (key.mod & KMOD_CTRL) != 0});
                if (event.type == SDL_KEYUP && key.sym == SDLK_ESCAPE && !isWriting) world_.onBack();
                break;
            }
            case SDL_TEXTINPUT:
                screen.onText(event.text.text);
                break;
            case SDL_TEXTEDITING:
                screen.onComposition({event.edit.text, event.edit.start});
                break;
        }
    }
}

std::shared_ptr<Texture> Application::picture() const {
    if (!draws) renderer_->draw();
    const glm::ivec2 size = window_->size();
    auto picture = std::make_shared<Texture>(size.x, size.y);
    std::vector<uint8_t>& pixels = picture->change();
    std::vector<uint8_t> rows(pixels.size());
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
    // OpenGL starts at the bottom.
    const size_t row = size_t(size.x) * 4;
    // Row y is copied from y + 1 rows before the end: at a height of 3, row 0 comes from the third
    // row read, which is the top one.
    for (size_t y = 0; y < size_t(size.y); ++y)
        std::copy_n(rows.end() - ptrdiff_t((y + 1) * row), row, pixels.begin() + ptrdiff_t(y * row));
    return picture;
}

}  // namespace engine
