/*
 * Shared ground for the journeys through parties and summoners. The helpers either pair an action
 * of the player with the scene it must lead to, so a test cannot run ahead of the screen, or reach
 * through own straight into the server's record of the player, to prepare or check it.
 */
#pragma once

#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "tests/play/Journey.h"
#include "tests/play/lessons.h"

namespace tests {

// The seasoned player has three parties; the third one's third slot is empty.
class PartyJourney : public Journey {
protected:
    // A pending tutorial would get in the way; a test that wants one puts it back before begin.
    PartyJourney() { own->pendingTutorials.clear(); }

    // Counts from zero and returns a reference: party_3 is slotsOf(2), and writing to the result
    // changes the server's record.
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
    void follow(int lesson) {
        followUntil(player(), [&] { return !own->pendingTutorials.contains(lesson); });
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
