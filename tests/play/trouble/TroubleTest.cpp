/*
 * Combines the doors with a table of troubles and plays each pair from the menu: walk up to the
 * door, prepare the trouble, send the message, then read and answer dialogs until the screen works
 * again. `evenings` deals out the pairs, `meet` plays one, and `readOn` with `answer` stands for
 * the player. The server's world is loaded anew for each meeting, so none builds on what an
 * earlier one has changed. The phone lives on from meeting to meeting, and is replaced only after
 * one that threw.
 */
#include "app/lists.h"
#include "engine/world/World.h"
#include "framework/common/server/ResCode.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/dialog/View.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/growth.h"
#include "game/scenes/plain.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/prizes.h"
#include "tests/play/Journey.h"
#include "tests/play/replies.h"
#include "tests/play/trouble/doors.h"

// What goes wrong at the doors of doors.h. A player who has only a finger, and reads for two seconds before each tap,
// gets on. Two doors of three meet one trouble each, and every door all of them on demand:
//
//     ALL_TROUBLES=1 build/check/tests/play_trouble_tests --gtest_filter='*Shop*'
namespace tests {
namespace {

using namespace ZORNFW::Common::Server::ResCode;
using GameServer::Trouble;

struct Case {
    // More than a label: `meet` treats "toTitle", "late", "bare" and "oldClient" specially by this
    // name, and ALL_TROUBLES picks a case by it, so a new name has to be changed there too.
    const char* name;
    Trouble trouble = {};
    const char* end = "";  // the screen on which the player finds themselves, or any
};

Trouble refusal(int code) { return {.refusal = GameServer::Refusal{code, "Not now."}}; }

// The short run takes its cases from here by position, so a new or moved row changes which door
// meets which trouble. "late" has nothing to send; `meet` brings it about by stalling the client.
const Case troubles[] = {
    {"refused", refusal(Ashgrove::Server::Define::ResCode::EXPIRED)},
    {"lost", {.drop = true}},
    {"bare", {.text = R"({"res_code":0})"}},
    {"late"},
    {"sessionTimeout", refusal(SESSION_TIMEOUT), "Title"},
    {"toTitle", refusal(-1000), "Title"},  // once: what the client still asked would be granted
    {"cut", {.cut = true}},
    {"maintenance", refusal(MAINTENANCE_NOW), "Title"},
    {"newData", refusal(DATA_VERSION_UPDATE), "Title"},
    {"oldClient", refusal(CLIENT_VERSION_UPDATE), "Title"},
};

// What one player meets, one after the other.
struct Evening {
    std::string name;
    std::vector<std::pair<Door, Case>> meetings;

    friend std::ostream& operator<<(std::ostream& out, const Evening& evening) { return out << evening.name; }
};

class TroubleTest : public Journey, public testing::WithParamInterface<Evening> {
protected:
    static constexpr float readingTime = 2, longestTimeout = 16;  // seconds

    TroubleTest() {
        using GameServer::makeDevil;
        // Their places in `spares_` are the numbers in the doors' taps: "spare 0" is `grown`, 1 is
        // `learned`, 2 is `small` and 3 is `wakeful`. Another order in the loop below would hand
        // the wrong devil to the doors.
        const auto grown = makeDevil(103, Ashgrove::Common::Context::GetDevilMaxLevel(2)), learned = makeDevil(103),
                   small = makeDevil(101), wakeful = makeDevil(109, 25, 2);
        learned->spt = 9;
        ++wakeful->rarity;
        GameServer::refresh(*wakeful);
        for (const auto& devil : {grown, learned, small, wakeful})
            spares_.push_back(GameServer::addDevil(*own, devil)->uniq);
        stone_ = GameServer::addStone(*own, 101)->uniq;
        sendPresent(*own, GameServer::cp(30), "");
        note(*own, GameServer::Deed::questCleared);
        note(*own, GameServer::Deed::partyEdited);
        // Saved last, so that the spares, the stone, the present and the deeds are there again
        // after each load.
        before_ = game.save();
    }

    // The taps before the last are made while nothing is wrong yet; the trouble is prepared just
    // before the last one. Of three taps, two only lead the way and the third meets the trouble. A
    // door without taps meets it on entering.
    void meet(const Door& door, const Case& happens) {
        goToMenu();
        const bool isAtOnce = happens.name == std::string("toTitle");  // what must not happen takes a moment only
        player().frame = isAtOnce ? 1 / 30.0f : 0.1f;                  // seconds; there is much to read
        const auto enter = [&] { goTo(door.argument ? door.argument(*own) : Destination::named(door.scene)); };
        if (!door.taps.empty()) {
            enter();
            player().waitUntil([&] { return phone->scene() != "Menu" && isAtRest(); });
            for (size_t tap = 0; tap + 1 < door.taps.size(); ++tap) {
                player().tap(nameOf(door.taps[tap]));
                waitForReplies(player());
                player().wait(0.5f);
                player().waitUntil([&] { return isAtRest(); });
            }
            player().find(nameOf(door.taps.back()));
        }

        const bool isLate = happens.name == std::string("late");
        Trouble trouble = happens.trouble;
        trouble.url = door.url;
        // A late reply is no trouble of the server: the client's side work stands still for longer
        // than the longest timeout. The pace is global, so it is set back before the player reads
        // on.
        isLate ? void(engine::sideWork = engine::Pace::Stalled) : server.expect(trouble);
        phone->openedPages.clear();
        door.taps.empty() ? enter() : player().tap(nameOf(door.taps.back()));
        if (isLate) player().wait(longestTimeout);
        engine::sideWork = engine::Pace::AtOnce;

        // Counts as one answer in the check below, so a screen that opens in silence passes with 0
        // + 1. The key is the scene, a space and the url; without a url it ends in the space, as
        // in "Present ".
        const bool isEnough = happens.name == std::string("bare") && bareIsEnough.contains(door.scene + ' ' + door.url);
        EXPECT_GT(readOn() + isEnough, 0) << "the player has been told nothing";
        if (*happens.end) EXPECT_EQ(phone->scene(), happens.end);
        if (happens.name == std::string("oldClient")) EXPECT_EQ(phone->openedPages.size(), 1);
    }

private:
    // In the world as it was at first.
    void goToMenu() {
        // Loading would bring back the session of the saved world, while the phone still uses the
        // present one.
        const std::string session = own->session;
        game.load(before_);
        own->session = session;
        server.forgetTroubles();
        if (!phone || phone->scene().empty()) return begin("Menu");
        if (phone->scene() == "Title") return logIn("Menu");
        goTo(Ashgrove::Scenes::Menu::Argument());
        reach("Menu");
    }
    // "spare 2" becomes "devil_" and the number of the third spare. Other taps are first looked up
    // as keys of texts, and are taken as names of nodes if there is no such text.
    std::string nameOf(const std::string& tap) {
        if (tap.starts_with("spare ")) return "devil_" + std::to_string(spares_[std::stoi(tap.substr(6))]);
        if (tap == "stone") return "stone_" + std::to_string(stone_);
        return ZORNFW::Text::Manager::Exists(tap) ? text(tap.c_str()) : tap;
    }

    // Answers whatever asks for it, until the player has a screen that works. Gives the number of answers.
    int readOn() {
        int answers = 0;
        // One quiet read isn't enough, as another dialog may still come up; two in a row are
        // needed, and a button in between starts the count again. One dialog therefore takes three
        // reads, and after 30 reads, a minute, the player counts as stuck.
        for (int reads = 0, calm = 0; calm < 2; ++reads) {
            if (reads == 30) throw std::runtime_error("the player is stuck, and reads:\n" + player().screen());
            player().wait(readingTime);
            const auto button = answer();
            if (button) player().touch(button->place), player().lift();
            answers += button.has_value();
            calm = !button && isAtRest() ? calm + 1 : 0;
        }
        return answers;
    }
    // The dialog's button that leads on, if a finger reaches it.
    std::optional<Player::Spot> answer() {
        // The order is a preference: the whole screen is searched for a close button before a
        // restart, and for OK last. A button with the same words outside a dialog doesn't count.
        for (const char* key : {"common_close", "common_restart", "common_store", "common_ok"})
            for (const Player::Spot& spot : player().spots())
                if (spot.node->above<Ashgrove::Common::UI::Dialog::View>() && isWritten(text(key), *spot.node))
                    return spot;
        return {};
    }
    static bool isWritten(const std::string& words, engine::Node& button) {
        return std::ranges::any_of(button.below<engine::Text>(),
                                   [&](const auto& label) { return label->text() == words; });
    }
    bool isAtRest() {
        return !phone->scene().empty() && !Ashgrove::Common::UI::Indicator::IsEnable() && !player().spots().empty();
    }

    std::vector<int64_t> spares_;
    int64_t stone_ = 0;
    std::string before_;
};

TEST_P(TroubleTest, LeavesThePlayerOnAScreenThatWorks) {
    for (const auto& [door, happens] : GetParam().meetings) {
        SCOPED_TRACE(door.scene + " " + door.url + ": " + happens.name);
        bool isStuck = false;
        try {
            meet(door, happens);
        } catch (const std::exception& error) {
            ADD_FAILURE() << error.what();
            phone->keepPicture("trouble_" + door.scene);
            isStuck = true;
        }
        // Takes the errors out of the phone, so that the next meeting answers for its own alone.
        // This has to come before a stuck phone is dropped; `goToMenu` then starts a new one.
        EXPECT_THAT(std::exchange(phone->errors, {}), testing::IsEmpty());
        if (isStuck) phone.reset();
    }
}

std::vector<Door> allDoors() {
    const engine::World world;
    std::set<std::string> known;
    for (const LeftOut& group : leftOut) known.insert(group.scenes.begin(), group.scenes.end());
    std::vector<Door> all = doors;
    // Doors with taps don't make a scene known, since they try a later message. A scene that has
    // only such doors gets a plain one as well, for its first message.
    for (const Door& door : doors)
        if (door.taps.empty()) known.insert(door.scene);
    for (const auto& scene : Ashgrove::listAll())
        if (!known.contains(scene.name)) all.push_back({scene.name});
    return all;
}

std::vector<Evening> evenings() {
    const char* all = std::getenv("ALL_TROUBLES");
    std::vector<Evening> evenings;
    if (!all) evenings = {{"Sunday"}, {"Monday"}};
    size_t passed = 0, met = 0;
    for (const Door& door : allDoors()) {
        if (all) {
            auto evening = std::ranges::find(evenings, door.scene, &Evening::name);
            if (evening == evenings.end()) evening = evenings.insert(evenings.end(), Evening{door.scene});
            for (const Case& happens : troubles)
                if (*all == '1' || happens.name == std::string(all)) evening->meetings.emplace_back(door, happens);
        } else if (++passed % 3 != 0) {
            // Doors 1, 2, 4 and 5 are met and 3 and 6 skipped. Evenings and troubles advance
            // together: door 1 gives Sunday the first trouble, door 2 gives Monday the second,
            // door 4 gives Sunday the third.
            evenings[met % 2].meetings.emplace_back(door, troubles[met % std::size(troubles)]);
            ++met;
        }
    }
    // Test names may not contain dots: "Magatama.Equip" becomes "MagatamaEquip". Done at the end,
    // because the search above compares the names with the scenes.
    for (Evening& evening : evenings) std::erase(evening.name, '.');
    return evenings;
}

INSTANTIATE_TEST_SUITE_P(On, TroubleTest, testing::ValuesIn(evenings()),
                         [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace tests
