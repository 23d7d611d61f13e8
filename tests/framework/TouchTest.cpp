/*
 * Plays fingers through the touch manager and compares the gestures it reports with the expected
 * ones. Most tests register handlers that append a word to one string, play some touches, and read
 * the words in the order they came. Others check the measures handed to handlers of one or two
 * fingers, and which collider lies under a point of the screen.
 */
#include <gmock/gmock.h>

#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/world/World.h"
#include "framework/touch/Manager.h"
#include "tests/support/Player.h"

using ZORNFW::Touch::Info;
using ZORNFW::Touch::Manager;

namespace {

// Writes down the gestures that a test listens to, and plays fingers at 10 frames a second.
struct TouchTest : testing::Test {
    TouchTest() {
        engine::Node::create("touch")->add<Manager>();
        player.frame = 0.1f;
    }
    // The handlers hold a pointer to this fixture, but the manager's calls are static, so they
    // have to go before the fixture does.
    ~TouchTest() override { Manager::UnRegisterAll(); }

    Manager::SingleAction note(std::string name) {
        return [this, name](const Info&) { heard += name + " "; };
    }
    void listenToSwipes() {
        Manager::RegisterSwipe(note("swipe"));
        Manager::RegisterSwipeUp(note("up"));
        Manager::RegisterSwipeDown(note("down"));
        Manager::RegisterSwipeLeft(note("left"));
        Manager::RegisterSwipeRight(note("right"));
    }
    // Returns what was heard during this play alone. A tap that the manager still holds back turns
    // up in a later call, which the double tap tests rely on.
    std::string hear(const std::function<void()>& play) {
        heard.clear();
        play();
        return heard;
    }
    void tap(glm::vec2 place) {
        player.touch(place);
        player.lift();
    }

    engine::World world;
    tests::Player player;
    std::string heard;
};

TEST_F(TouchTest, SwipesByTheWayBetweenTouchAndRelease) {
    listenToSwipes();
    // Right and up count from 50, left and down just beyond it. Each axis is judged by itself:
    // {49, 49} is 69 long and still no swipe, while {60, 60} reports both directions, and the
    // general swipe once after them.
    const std::pair<glm::vec2, std::string> cases[] = {
        {{50, 0}, "right swipe "}, {{-50, 0}, ""}, {{-51, 0}, "left swipe "},    {{0, 50}, "up swipe "}, {{0, -50}, ""},
        {{0, -51}, "down swipe "}, {{49, 49}, ""}, {{60, 60}, "right up swipe "}};
    for (const auto& [way, expected] : cases) {
        const auto swipe = [&] {
            player.touch({300, 300});
            player.move(glm::vec2(300) + way);
            player.lift();
        };
        EXPECT_EQ(hear(swipe), expected) << way.x << " " << way.y;
    }
}

TEST_F(TouchTest, NeitherOfTwoFingersSwipes) {
    listenToSwipes();
    float moved = 0;
    Manager::RegisterMove([&](const Info& finger) { moved = std::max(moved, glm::length(finger.DeltaPosition)); });
    for (const int firstUp : {0, 1}) {
        const auto pinch = [&] {
            player.touch({100, 300}, 0);
            player.touch({500, 300}, 1);
            player.move({200, 300}, 0);
            player.lift(firstUp);
            // Forgets the moves made while both fingers were down, so that what follows measures
            // the remaining finger alone.
            moved = 0;
            player.move({360, 300}, 1 - firstUp);
            player.lift(1 - firstUp);
        };
        EXPECT_EQ(hear(pinch), "");
        // Finger 1 goes from 500 to 360, which is 140, and finger 0 from 200 to 360, which is 160.
        // Had the step been measured from the lifted finger's place, the numbers would differ.
        EXPECT_EQ(moved, firstUp == 0 ? 140 : 160);
    }
}

TEST_F(TouchTest, TapsWhenTheFingerComesUpSoonAtTheSamePlace) {
    const int tap = Manager::RegisterTap(note("tap"));
    const auto touch = [this](glm::vec2 way, float seconds) {
        return hear([&] {
            player.touch({300, 300});
            player.wait(seconds);
            player.move(glm::vec2(300) + way);
            player.lift();
        });
    };
    // A tap may stray by 11 on both axes at once, although that is more than 15 in a straight
    // line; 11.5 on one axis is too far.
    EXPECT_EQ(touch({11, -11}, 0), "tap ");
    EXPECT_EQ(touch({11.5f, 0}, 0), "");
    EXPECT_EQ(touch({0, 0}, 0.3f), "");
    Manager::UnRegisterTap(tap);
    EXPECT_EQ(touch({0, 0}, 0), "");
}

TEST_F(TouchTest, HoldsATapBackUntilItCannotBecomeADoubleOne) {
    Manager::RegisterTap(note("tap"));
    Manager::RegisterDoubleTap(note("double"));
    // While somebody listens for double taps, a single tap has to wait, as a second one may still
    // follow.
    EXPECT_EQ(hear([&] { tap({300, 300}); }), "");
    EXPECT_EQ(hear([&] { player.wait(0.5f); }), "tap ");
    EXPECT_EQ(hear([&] { tap({300, 300}), tap({305, 300}); }), "double ");
    EXPECT_EQ(hear([&] { player.wait(0.5f); }), "tap ");  // the second touch was one, too
    // Taps 100 apart make no double tap, and one of the two is reported as a single one.
    EXPECT_EQ(hear([&] { tap({300, 300}), tap({400, 300}), player.wait(0.5f); }), "tap ");
}

TEST_F(TouchTest, ReportsALongPressWhileTheFingerStays) {
    Manager::RegisterLongPress(note("long"));
    // An eighth of a second is exact in binary, so the frames add up to 1.25 without rounding.
    player.frame = 0.125f;
    const auto press = [this] {
        player.touch({300, 300});
        player.wait(1.25f);
        player.move({320, 300});
        player.wait(0.2f);
        player.lift();
    };
    // The handler is called again while the finger stays, so one press can give several reports.
    EXPECT_EQ(hear(press), "long long ");
}

// A battle runs faster, or stands still while something is explained.
TEST_F(TouchTest, KeepsRealTime) {
    Manager::RegisterTap(note("tap"));
    for (const float scale : {0.0f, 1.0f, 2.5f}) {
        world.setTimeScale(scale);
        const auto touch = [&](float seconds) {
            player.touch({300, 300});
            player.wait(seconds);
            player.lift();
        };
        EXPECT_EQ(hear([&] { touch(0.1f); }), "tap ") << scale;
        EXPECT_EQ(hear([&] { touch(0.5f); }), "") << scale;
        const int longPress = Manager::RegisterLongPress(note("long"));
        EXPECT_EQ(hear([&] { touch(0.5f); }), "") << scale;
        EXPECT_EQ(hear([&] { touch(1.05f); }), "long ") << scale;
        Manager::UnRegisterLongPress(longPress);
        const int doubleTap = Manager::RegisterDoubleTap(note("double"));
        EXPECT_EQ(hear([&] { tap({300, 300}), tap({300, 300}); }), "double ") << scale;
        // This also lets the held tap out, so that it can't be heard in the next round.
        EXPECT_EQ(hear([&] { player.wait(0.5f); }), "tap ") << scale;
        // Left registered, it would hold back the tap that the next round expects at once.
        Manager::UnRegisterDoubleTap(doubleTap);
    }
}

TEST_F(TouchTest, MeasuresTwoFingers) {
    std::string values;
    const auto write = [&](const char* name) {
        return [&values, name](const Info&, const Info&, float distance, float rotation) {
            values += name + std::to_string(int(distance)) + "," + std::to_string(int(rotation)) + " ";
        };
    };
    Manager::RegisterStartTwo(write("start"));
    Manager::RegisterMoveTwo(write("move"));
    Manager::RegisterPinch(write("pinch"));
    Manager::RegisterRotation(write("rotation"));
    player.touch({100, 300}, 0);
    player.touch({200, 300}, 1);
    player.move({250, 300}, 1);
    player.move({250, 310}, 1);
    // Pinch tells the change since the start: 150 - 100 is 50, and after the last move the
    // distance is 150.3, so 50.3, cut to 50. The rotation is no angle but a cross product of the
    // line between the fingers before and after the move: 150 * 10 is 1500, negative for this way
    // round.
    EXPECT_EQ(values, "start100,0 pinch50,0 move150,0 pinch50,0 rotation150,-1500 move150,0 ");
}

TEST_F(TouchTest, FindsWhatLiesUnderAFingerInSpace) {
    const auto camera = engine::Node::create("camera")->add<engine::Camera>();
    const auto near = engine::Node::create("near"), far = engine::Node::create("far");
    // One unit beside the middle and turned around the line of sight, it still covers the middle,
    // since half of its size is 1.5.
    near->setLocalPosition({1, 0, 5});
    near->setLocalRotation(glm::angleAxis(1.0f, glm::vec3(0, 0, 1)));
    far->setLocalPosition({0, 0, 10});
    for (const auto& thing : {far, near}) thing->add<engine::Collider>()->size = {3, 3, 1};
    const glm::vec2 middle(320, 568);
    EXPECT_TRUE(Manager::IsSelected(middle, near, *camera));
    // The nearer collider hides this one until its node is switched off.
    EXPECT_FALSE(Manager::IsSelected(middle, far, *camera));
    near->setActive(false);
    EXPECT_TRUE(Manager::IsSelected(middle, far, *camera));
    EXPECT_FALSE(Manager::IsSelected({5, 5}, far, *camera));
    EXPECT_FALSE(Manager::IsSelected({5, 5}, {}, *camera));
}

}  // namespace
