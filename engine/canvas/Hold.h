#pragma once

#include <cstdint>
#include <memory>

namespace engine {

// While it lives, what was on the screen before it takes no touches. What comes later does, so a routine that holds
// its screen can still ask the player something; and so does what lies as high as the system's own dialogs.
class Hold {
public:
    static constexpr int systemOrder = 10000;

    Hold();

    // A number that is greater than all before it: when something came onto the screen.
    static int64_t now();
    static bool covers(int64_t moment);

private:
    std::shared_ptr<int64_t> since_;
};

}  // namespace engine
