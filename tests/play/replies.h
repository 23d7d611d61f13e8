#pragma once

#include "engine/device/HttpExchange.h"
#include "tests/support/Player.h"

namespace tests {

// Until nothing that the client has asked for is on its way; false when that doesn't come in time.
inline bool waitForReplies(Player& player) {
    return player.waitUntil([] { return engine::HttpExchange::count() == 0; });
}

}  // namespace tests
