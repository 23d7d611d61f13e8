#pragma once

#include "server/devils.h"
#include "tests/play/Journey.h"
#include "tests/play/lessons.h"
#include "tests/play/replies.h"

namespace tests {

class GrowthJourney : public Journey {
protected:
    // Before begin. The newest devils stand at the top of a list.
    GameServer::DevilPointer give(int kind, int level = 1) {
        return GameServer::addDevil(*own, GameServer::makeDevil(kind, level));
    }

    void choose(const std::string& button, const std::string& scene) {
        player().tap(button);
        reach(scene);
    }
    // The clock creeps while pictures are coming, so that a press wouldn't be a long one.
    void holdFor(const std::string& what, const std::string& scene) {
        waitForReplies(player());
        player().hold(what, 1);
        reach(scene);
    }
    void walkToHub() {
        begin("Home");
        choose("btnFacility", "Facility");
        choose("house_altar", "Buildup");
    }
    // From the hub, or from a screen that lies on it.
    void walkHome() {
        while (phone->scene() != "Buildup") {
            const std::string here = phone->scene();
            player().back();
            ASSERT_TRUE(player().waitUntil([&] { return !phone->scene().empty() && phone->scene() != here; })) << here;
        }
        player().tap("main_menu/folded/btnOpen");
        choose("btnHome", "Home");
    }

    void expectRefusal(const std::string& what, const char* key) {
        player().tap(what);
        player().find(text(key));
    }
};

}  // namespace tests
