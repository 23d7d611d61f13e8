#pragma once

#include <functional>
#include <glm/vec2.hpp>
#include <string>
#include <string_view>

#include "engine/device/Input.h"
#include "engine/world/Node.h"

namespace engine {
class Application;
}

namespace tests {

// Sits in front of the screen like a person: looks for things, touches them, writes, and waits for what happens.
//
//     Player player;
//     player.tap("btnName");
//     player.type("悪魔");
//     player.tap("OK");
//     EXPECT_TRUE(player.sees("Welcome, 悪魔"));
//
// Things go by the name of their node, by the end of its path ("dialog/btnOk"), or by the text that is written on them.
// Whatever the player uses is first waited for, until it is in view, at rest and not covered; what doesn't come in time
// ends the test with an account of what is on the screen instead.
class Player {
public:
    // Steps the current world, or what the caller steps in its place.
    explicit Player(std::function<void(float seconds)> step = {});
    // In front of a real window.
    explicit Player(engine::Application& application);

    float frame = 1 / 30.0f;  // seconds
    float patience = 10;      // seconds, on the game's clock and on the wall

    // Looks, without waiting.
    bool sees(std::string_view what) const;
    std::string screen() const;                    // all that is written on it, line by line
    std::vector<std::string> cutOffTexts() const;  // each with the path of its node
    // All that would answer a finger now, and where to put it.
    struct Spot {
        engine::Ref<engine::Node> node;
        glm::vec2 place;
    };
    std::vector<Spot> spots() const;
    // Leaves what the window shows in build/pictures.
    void keepPicture(const std::string& name) const;

    void wait(float seconds);
    bool waitUntil(const std::function<bool()>& happened);
    engine::Ref<engine::Node> find(std::string_view what);

    void tap(std::string_view what);
    void hold(std::string_view what, float seconds);
    // Moves what lies under the finger by a way in canvas units, and rests before letting go; a flick doesn't rest.
    void drag(std::string_view what, glm::vec2 way);
    void flick(std::string_view what, glm::vec2 way);
    void drop(std::string_view what, std::string_view target);
    void wheel(std::string_view what, glm::vec2 lines);

    void type(const std::string& text);
    void press(engine::Key key, bool shift = false, bool control = false);
    void back();

    // One finger at a time, in pixels from the bottom left. Each takes a frame.
    void touch(glm::vec2 place, int finger = 0);
    void move(glm::vec2 place, int finger = 0);
    void lift(int finger = 0);
    void slide(glm::vec2 from, glm::vec2 to, int frames);  // touches, and moves on

private:
    void step();
    glm::vec2 reach(std::string_view what);

    std::function<void(float)> step_;
    engine::Application* application_ = nullptr;
    std::map<int, glm::vec2> fingers_;
};

}  // namespace tests
