#pragma once

#include <memory>
#include <string>

#include "game/common/words.h"

namespace Ashgrove::Common {

// A picture behind screens. There is one of each for all that use it: it stays while the player goes from one of them
// to the next, and goes with the last. Its animator may have the triggers "entry" and "out", the latter with an event.
class Background {
public:
    static constexpr const char* menu = "Prefabs/BG/Menu/menu_bg";
    static constexpr const char* party = "Prefabs/BG/Party/bg_party";

    Background() = default;
    explicit Background(const std::string& path);

private:
    std::shared_ptr<Ref<Node>> use_;
};

}  // namespace Ashgrove::Common
