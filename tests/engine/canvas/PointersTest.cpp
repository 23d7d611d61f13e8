#include "engine/canvas/Pointers.h"

#include <gmock/gmock.h>

#include "engine/canvas/CanvasGroup.h"
#include "engine/device/Screen.h"
#include "engine/world/World.h"
#include "tests/support/Player.h"
#include "tests/support/Sheet.h"

using namespace engine;

namespace {

std::string heard;

struct Ear : Component {
    void note(const char* what) { heard += node().name() + " " + what + ", "; }
};
struct Pressed : Ear, PressHandler {
    void pointerDown(PointerEvent&) override { note("down"); }
    void pointerUp(PointerEvent&) override { note("up"); }
};
struct Clicked : Ear, ClickHandler {
    void pointerClick(PointerEvent&) override { note("click"); }
};
struct Dragged : Ear, DragHandler {
    void dragBegin(PointerEvent&) override { note("drag begin"); }
    void drag(PointerEvent& event) override { way += event.delta; }
    void dragEnd(PointerEvent&) override { note("drag end"); }
    glm::vec2 way{0};
};
struct Dropped : Ear, DropHandler {
    void drop(PointerEvent&) override { note("drop"); }
};
struct Hovered : Ear, HoverHandler {
    void pointerEnter(PointerEvent&) override { note("enter"); }
    void pointerExit(PointerEvent&) override { note("exit"); }
};

struct PointersTest : testing::Test {
    std::string hear(const std::function<void()>& play) {
        heard.clear();
        play();
        return heard;
    }
    World world;
    tests::Sheet sheet;
    tests::Player player;
};

TEST_F(PointersTest, TheTopmostGraphicDecidesAndTheNearestHandlerAboveItHears) {
    const auto list = sheet.image("list", {0, 0}, {400, 400});
    list->add<Clicked>();
    const auto row = sheet.image("row", {0, 0}, {400, 100}, list);
    row->add<Pressed>();
    row->add<Clicked>();
    sheet.image("icon", {0, 0}, {50, 50}, row);
    EXPECT_EQ(hear([&] { player.tap("icon"); }), "row down, row up, row click, ");
    row->get<Clicked>()->setEnabled(false);
    EXPECT_EQ(hear([&] { player.tap("icon"); }), "row down, row up, list click, ");

    const auto group = row->add<CanvasGroup>();
    group->blocksRaycasts = false;
    const glm::vec2 middle(320, 568);
    EXPECT_EQ(hear([&] { player.touch(middle), player.lift(); }), "list click, ");
    list->setActive(false);
    EXPECT_EQ(hear([&] { player.touch(middle), player.lift(); }), "");
}

TEST_F(PointersTest, ADragOfSomethingElseTakesTheTouchOver) {
    const auto list = sheet.image("list", {0, 0}, {400, 400});
    const auto dragged = list->add<Dragged>();
    const auto row = sheet.image("row", {0, 0}, {400, 100}, list);
    row->add<Pressed>();
    row->add<Clicked>();
    EXPECT_EQ(hear([&] { player.drag("row", {0, 9}); }), "row down, row up, row click, ");
    EXPECT_EQ(hear([&] { player.drag("row", {0, 30}); }), "row down, row up, list drag begin, list drag end, ");
    EXPECT_EQ(dragged->way, glm::vec2(0, 21));  // without what it took to become a drag

    // What drags itself still hears the click, between up and the end of the drag.
    row->add<Dragged>();
    EXPECT_EQ(hear([&] {
                  player.drag("row", {0, 30});
              }),
              "row down, row drag begin, row up, row click, row drag end, ");
    row->get<Clicked>()->setEnabled(false);
    sheet.image("bin", {0, 300}, {100, 100})->add<Dropped>();
    EXPECT_EQ(hear([&] { player.drop("row", "bin"); }), "row down, row drag begin, row up, bin drop, row drag end, ");
}

TEST_F(PointersTest, FollowsEachFingerByItself) {
    for (const char* name : {"a", "b"}) sheet.image(name, {*name == 'a' ? -100 : 100, 0}, {100, 100})->add<Pressed>();
    player.wait(0.1f);
    const auto play = [&] {
        player.touch({220, 568}, 0);
        player.touch({420, 568}, 1);
        player.lift(0);
        player.lift(1);
    };
    EXPECT_EQ(hear(play), "a down, b down, a up, b up, ");
}

TEST_F(PointersTest, TheSecondOfTwoQuickTapsDoesNotPressWhatTheFirstHasOpened) {
    sheet.image("buy", {0, 0}, {100, 100})->add<Clicked>();
    player.tap("buy");
    const auto question = Node::create("question");
    question->add<Canvas>();
    sheet.image("yes", {0, 0}, {100, 100}, question)->add<Clicked>();
    const auto tap = [&] { player.touch({320, 568}), player.lift(); };
    player.frame = 0.5f;  // to make the question took long
    EXPECT_EQ(hear(tap), "");
    player.frame = 1 / 30.0f;
    EXPECT_EQ(hear(tap), "");
    player.wait(0.2f);
    EXPECT_EQ(hear(tap), "yes click, ");
}

TEST_F(PointersTest, ThingsThatGoWhilePressedDoNoHarm) {
    for (const bool destroys : {false, true}) {
        const auto thing = sheet.image("thing", {0, 0}, {100, 100});
        thing->add<Pressed>();
        thing->add<Clicked>();
        thing->add<Dragged>();
        sheet.image("behind", {0, 0}, {100, 100})->setSiblingIndex(0);
        player.touch({320, 568});
        player.move({320, 600});
        destroys ? thing->destroyNow() : thing->setActive(false);
        EXPECT_EQ(hear([&] { player.move({320, 568}), player.lift(); }), "");
    }
}

TEST_F(PointersTest, TellsWhereAFingerAndTheMouseAre) {
    const auto outer = sheet.image("outer", {0, 0}, {200, 200});
    outer->add<Hovered>();
    sheet.image("inner", {0, 0}, {100, 100}, outer)->add<Hovered>();
    EXPECT_EQ(hear([&] { player.tap("inner"); }), "inner enter, outer enter, inner exit, outer exit, ");
    EXPECT_EQ(hear([&] { player.move({320, 568}); }), "inner enter, outer enter, ");
    EXPECT_EQ(hear([&] { player.tap("inner"), player.move({320, 650}); }), "inner exit, ");
}

TEST_F(PointersTest, SkipsNoPhaseOfATouch) {
    const auto phases = [&] {
        std::vector<Touch::Phase> phases;
        do {
            world.step(0.1f);
            for (const Touch& touch : touches()) phases.push_back(touch.phase);
        } while (!touches().empty());
        return phases;
    };
    using In = PointerInput::Phase;
    for (const auto phase : {In::Down, In::Up, In::Down, In::Moved, In::Moved, In::Up})
        world.screen().onPointer({0, phase, {5, 5}});
    using Out = Touch::Phase;
    EXPECT_THAT(phases(), testing::ElementsAre(Out::Began, Out::Ended, Out::Began, Out::Ended));
}

}  // namespace
