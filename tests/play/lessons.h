/*
 * Helpers for following a tutorial through its spotlight. followUntil drives the player until a
 * condition holds, and isShown builds on it to wait for the spotlight. Places are compared on the
 * screen, since the nodes may lie on different canvases.
 */
#pragma once

#include "engine/canvas/Canvas.h"
#include "tests/play/Phone.h"
#include "tests/play/replies.h"

namespace tests {

// Reads on in a tutorial, and taps what it points at.
inline void followUntil(Player& player, const std::function<bool()>& isDone) {
    // The limit of 120 taps ends a lesson that is stuck. The condition is asked again after the
    // replies, which may have fulfilled it, so that no tap goes too far.
    for (int taps = 0; taps < 120 && !isDone(); ++taps) {
        waitForReplies(player);
        if (isDone()) break;
        const auto spot = player.sees("spot") ? player.find("spot") : engine::Ref<engine::Node>();
        // Without a spotlight a tap near the screen's edge reads on.
        player.touch(spot ? spot->above<engine::Canvas>()->toScreen(spot->position()) : glm::vec2(320, 8));
        player.lift();
        player.wait(0.4f);
    }
    ASSERT_TRUE(isDone()) << player.screen();
}

// Whether a lesson's note lies on this.
inline bool isUnderNote(Player& player, std::string_view what) {
    const auto pixels = [&](std::string_view thing) {
        const auto node = player.find(thing);
        const auto canvas = node->above<engine::Canvas>();
        const engine::Rect rect = node->rect()->rect();
        return engine::Rect{canvas->toScreen(node->toWorld({rect.min, 0})),
                            canvas->toScreen(node->toWorld({rect.max, 0}))};
    };
    const engine::Rect box = pixels("drama_tutorial_sysmsg"), thing = pixels(what);
    // Two boxes overlap if each begins before the other ends on both axes; edges that merely touch
    // do not count.
    return glm::all(glm::lessThan(box.min, thing.max)) && glm::all(glm::lessThan(thing.min, box.max));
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
