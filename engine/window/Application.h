#pragma once

#include <glm/vec2.hpp>
#include <memory>
#include <string>

#include "engine/base/Action.h"
#include "engine/world/World.h"

namespace engine {

class Texture;
namespace gl {
class Renderer;
}

// The window on the player's desktop, and the loop that runs the world in it. Without a display it works all the same,
// with SDL_VIDEODRIVER=offscreen.
class Application {
public:
    explicit Application(const std::string& title, glm::ivec2 size = {640, 1136});
    ~Application();

    World& world() { return world_; }
    // Whatever else reaches the program from outside is heard here, also while the window is minimised.
    Action<> onListen;
    // As if the player came back to it.
    void show();
    bool draws = true;  // every frame; otherwise only for a picture, which saves a test most of its time

    // Steps the world at its own rate, however fast the display is, until somebody quits.
    void run();
    // One frame, this many seconds after the last, and what it looks like. For tests: the window doesn't show it.
    void step(float seconds);
    std::shared_ptr<Texture> picture() const;

private:
    struct Window;

    void hearDevice();
    void waitWhilePaused();

    std::unique_ptr<Window> window_;
    std::unique_ptr<gl::Renderer> renderer_;
    World world_;
    bool paused_ = false;
    bool isNew_ = false;  // what was drawn last isn't in the window yet
};

}  // namespace engine
