/*
 * Gives the town tests a player who gets through stories and tutorials unaided. Tests state a
 * goal, and follow reads and taps until it holds; learn uses it to wait until the server no longer
 * lists a lesson as pending.
 */
#pragma once

#include "engine/canvas/Canvas.h"
#include "game/features/drama/ViewOnDrama.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "tests/play/Journey.h"
#include "tests/play/replies.h"

namespace tests {

namespace Define = Ashgrove::Server::Define;
namespace Purse = Ashgrove::Game::PlayerInfo::Model;

class TownJourney : public Journey {
protected:
    // Reads what is told and taps what is pointed at, until this has happened.
    void follow(const std::function<bool()>& isOver) {
        // Replies are awaited before each check, so the goal is judged on a settled screen.
        // Dialogs are closed first, as they may cover the target.
        for (int taps = 0; taps < 200; ++taps) {
            waitForReplies(player());
            player().wait(0.5f);
            if (isOver()) return;
            if (player().sees(text("common_close"))) {
                player().tap(text("common_close"));
            } else if (Ashgrove::Game::Drama::ViewOnDrama::GetInstance() || player().sees(text("mission_order_tap"))) {
                // Alternates between two tags, since either may mark the target, and touches the
                // middle of the screen if the tag is absent.
                const auto target = engine::World::current().findByTag("tutorial_tgt_node_" + std::to_string(taps % 2));
                player().touch(target ? target->above<engine::Canvas>()->toScreen(target->toWorld({0, 1, 0}))
                                      : glm::vec2(size) / 2.0f);
                player().lift();
            }
        }
        // FAIL leaves this method but not the calling test, which goes on.
        FAIL() << phone->scene() << '\n' << player().screen();
    }
    void learn(int lesson) {
        follow([&] { return !own->pendingTutorials.contains(lesson); });
        waitForReplies(player());
        player().wait(0.2f);
    }
};

}  // namespace tests
