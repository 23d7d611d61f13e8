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

// Waits for the spotlight, and says whether it is on this.
inline bool isShown(Player& player, std::string_view what) {
    followUntil(player, [&] { return player.sees("spot"); });
    const auto placeOf = [&](std::string_view thing) {
        const auto node = player.find(thing);
        return node->above<engine::Canvas>()->toScreen(node->position());
    };
    return glm::distance(placeOf("spot"), placeOf(what)) < 10;
}

}  // namespace tests
