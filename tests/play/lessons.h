#pragma once

#include "engine/canvas/Canvas.h"
#include "tests/play/Phone.h"
#include "tests/play/replies.h"

namespace tests {

// Reads on in a tutorial, and taps what it points at.
inline void followUntil(Player& player, const std::function<bool()>& isDone) {
    for (int taps = 0; taps < 120 && !isDone(); ++taps) {
        waitForReplies(player);
        if (isDone()) break;
        const auto spot = player.sees("spot") ? player.find("spot") : engine::Ref<engine::Node>();
        player.touch(spot ? spot->above<engine::Canvas>()->toScreen(spot->position()) : glm::vec2(320, 8));
        player.lift();
        player.wait(0.4f);
    }
    ASSERT_TRUE(isDone()) << player.screen();
}

}  // namespace tests
