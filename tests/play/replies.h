#pragma once

#include "engine/device/HttpExchange.h"
#include "tests/support/Player.h"

namespace tests {

// Until nothing that the client has asked for is on its way; false when that doesn't come in time. What a tap asks for
// leaves only when its dialog has closed.
inline bool waitForReplies(Player& player) {
    int quietFrames = 0;
    return player.waitUntil([&] {
        quietFrames = engine::HttpExchange::count() == 0 ? quietFrames + 1 : 0;
        return quietFrames > 10;
    });
}

}  // namespace tests
