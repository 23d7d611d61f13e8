#pragma once

#include <string>
#include <vector>

#include "tests/play/Phone.h"

namespace tests {

// Somebody who plays for the first time: reads what they are told, taps what it points at, closes what opens, and lets
// their party fight by itself once that is allowed. They have nothing but the screen and one finger.
class Newcomer {
public:
    explicit Newcomer(Phone& phone) : phone_(phone) {}

    float glance = 0.2f;                      // seconds that they read before each tap
    std::function<void()> beforeTap = [] {};  // what happens to them meanwhile

    // Sees to all that asks for attention, battles too, until a screen waits for them to choose. Gives its name.
    std::string settle();
    // Taps it, and settles.
    std::string choose(const std::string& what);
    // The same for a tab of the menu bar, from wherever they are.
    std::string goTo(const std::string& tab);

private:
    bool attend();
    void read();
    void fight();
    bool tapFirst(const std::vector<std::string>& buttons);
    void press(glm::vec2 place, float seconds = 0);

    Phone& phone_;
    std::string lastDeed_;
};

}  // namespace tests
