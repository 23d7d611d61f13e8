#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "game/features/drama/ViewOnDrama.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "tests/play/Journey.h"
#include "tests/play/replies.h"

namespace tests {

// The seasoned player has three parties; the third one's third slot is empty.
class PartyJourney : public Journey {
protected:
    PartyJourney() { own->pendingTutorials.clear(); }

    std::vector<int64_t>& slotsOf(size_t party) { return own->parties[party]->devils.entries(); }
    int64_t spareDevil() const { return own->devils[12]->uniq; }
    static int remembered(const char* key) { return Ashgrove::Common::Static::Preference<int>{key}.get(); }

    void tap(std::string_view what, const std::string& scene) {
        player().tap(what);
        reach(scene);
    }
    void hold(std::string_view what, const std::string& scene) {
        player().hold(what, 0.7f);
        reach(scene);
    }
    void back(const std::string& scene) {
        player().back();
        reach(scene);
    }
    void read(const char* key) {
        const std::string firstLine = text(key).substr(0, text(key).find('\n'));
        EXPECT_TRUE(player().waitUntil([&] { return player().screen().find(firstLine) != std::string::npos; })) << key;
    }
    // Taps what the tutorial points at, or else just taps, until the server knows that it is through.
    void follow(int lesson) {
        for (int taps = 0; taps < 60 && own->pendingTutorials.contains(lesson); ++taps) {
            waitForReplies(player());
            player().wait(0.7f);
            const auto& world = engine::World::current();
            if (!Ashgrove::Game::Drama::ViewOnDrama::GetInstance()) continue;
            auto target = world.findByTag("tutorial_tgt_node_1");
            if (!target) target = world.findByTag("tutorial_tgt_node_0");
            player().touch(target ? middleOf(*target) : glm::vec2(size) / 2.0f);
            player().lift();
        }
        ASSERT_FALSE(own->pendingTutorials.contains(lesson)) << player().screen();
    }
    static glm::vec2 middleOf(const engine::Node& node) {
        const auto area = node.rect()->rect();
        return node.above<engine::Canvas>()->toScreen(node.toWorld({(area.min + area.max) / 2.0f, 0}));
    }
    // Once the pictures of the bundle server have come.
    void photograph(const std::string& name) {
        waitForReplies(player());
        player().wait(0.3f);
        waitForReplies(player());
        picture(name);
    }
};

}  // namespace tests
