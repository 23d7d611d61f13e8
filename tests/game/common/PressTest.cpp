/*
 * Plays fingers on a small canvas and checks what the touch components report. The fixture builds
 * the canvas and the ring view, the handlers append words to one list, and the tests compare that
 * list with the order expected. It is cleared between steps, as words would otherwise pile up.
 * Waiting advances the time that tells a tap from a long press.
 */
#include "engine/canvas/Canvas.h"
#include "game/common/touch/EventTrigger.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/touch/LongPressView.h"
#include "game/common/touch/PointerDownUpEvent.h"
#include "game/common/touch/TouchPanel.h"
#include "game/common/touch/touchpoint/Control.h"
#include "game/common/touch/touchpoint/View.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common::UI;
using testing::ElementsAre;

namespace {

// The player and the application come from tests::Interface, and the tests reach the components
// through root.
struct PressTest : testing::Test, tests::Interface {
    PressTest() {
        LongPressView::Create();
        // The group is 900 high inside a scroll of 300, so there is something to scroll, and its
        // EventTrigger moves with it.
        root = engine::Template::read("press", R"(<canvas>
            <panel style="sheet"/>
            <image called="devil" size="120" pos="0,200" sprite="ui/frame" type="sliced">
              <icon sprite="ui/icons/devil" size="80" color="violet"/><LongPressEvent/></image>
            <scroll size="300,300" pos="0,-300"><group size="300,900"><EventTrigger/></group></scroll>
            <image called="gun" size="100"><PointerDownUpEvent/></image></canvas>)")
                   ->create();
        devil = root->below<LongPressEvent>().front();
        devil->onClick.add([this] { heard.emplace_back("click"); });
        devil->onLongPress.add([this] { heard.emplace_back("long"); });
        // This handler is a plain function, unlike the two above, and is called after onLongPress.
        devil->onLongPressed = [this] { heard.emplace_back("sound"); };
        player.wait(0.3f);
    }
    // Where the picture is, for fingers that do more than to tap it.
    glm::vec2 place(const char* name) { return root->get<engine::Canvas>()->toScreen(player.find(name)->position()); }

    engine::Ref<engine::Node> root;
    engine::Ref<LongPressEvent> devil;
    std::vector<std::string> heard;
};

TEST_F(PressTest, FillsTheRingAndTellsLongPressesFromTaps) {
    player.tap("devil");
    EXPECT_THAT(heard, ElementsAre("click"));
    heard.clear();

    player.touch(place("devil"));
    // After 0.3 seconds the ring is already visible but the press is not yet long, so lifting
    // still counts as a click.
    player.wait(0.3f);
    EXPECT_TRUE(LongPressView::IsView());
    const auto ring = engine::World::current().findByName("rtrs");
    EXPECT_LT(glm::distance(ring->position(), player.find("devil")->position()), 1);
    keepPicture(application, "long_press");
    player.lift();
    EXPECT_FALSE(LongPressView::IsView());
    EXPECT_THAT(heard, ElementsAre("click"));
    heard.clear();

    player.hold("devil", 1.5f);
    EXPECT_THAT(heard, ElementsAre("long", "sound"));
}

TEST_F(PressTest, ForgetsAPressThatLeftItOrIsNotWanted) {
    player.touch(place("devil"));
    player.wait(0.2f);
    // The finger leaves the picture before the press is long. Neither the second of waiting nor
    // the lift may then report anything.
    player.move({5, 5});
    player.wait(1);
    player.lift();
    EXPECT_THAT(heard, ElementsAre());

    // Without the ring there is no long press either: a finger held for a whole second ends in a
    // click.
    devil->isLongPressView = false;
    player.touch(place("devil"));
    player.wait(1);
    EXPECT_FALSE(LongPressView::IsView());
    player.lift();
    EXPECT_THAT(heard, ElementsAre("click"));

    devil->isLongPressView = true;
    player.touch(place("devil"));
    player.wait(0.2f);
    // Switching the node off has to take the ring away even though the finger is still down.
    devil->node().setActive(false);
    EXPECT_FALSE(LongPressView::IsView());
}

TEST_F(PressTest, ReportsAPressOfSeveralFingersOnce) {
    const auto gun = root->below<PointerDownUpEvent>().front();
    gun->onDown.add([this] { heard.emplace_back("down"); });
    gun->onUp.add([this] { heard.emplace_back("up"); });
    // The second finger adds no further down, and lifting both gives a single up.
    for (const int finger : {1, 2}) player.touch(place("gun"), finger);
    for (const int finger : {1, 2}) player.lift(finger);
    EXPECT_THAT(heard, ElementsAre("down", "up"));
}

TEST_F(PressTest, AnAreaHearsTapsButNotTheListThatItMovesWith) {
    const auto area = root->below<Ashgrove::Utility::EventTrigger>().front();
    area->onPointerUp = [this] { heard.emplace_back("up"); };
    area->onClick = [this] { heard.emplace_back("click"); };
    player.tap("scroll");
    // A drag moves the list, so the area hears the finger go up but no click. The tap before it
    // gave both.
    player.drag("scroll", {0, 100});
    EXPECT_THAT(heard, ElementsAre("up", "click", "up"));
    heard.clear();
    player.hold("scroll", 1);
    EXPECT_THAT(heard, ElementsAre("up", "click"));
    heard.clear();
    // Whether a handler is set decides what a long hold means: without one it ended in up and
    // click, with one it gives long and then up, and no click.
    area->onLongPress = [this] { heard.emplace_back("long"); };
    player.hold("scroll", 1);
    EXPECT_THAT(heard, ElementsAre("long", "up"));
    // The ring for an area depends on hasRing, and must be gone after the lift in both cases.
    for (const bool hasRing : {false, true}) {
        area->hasRing = hasRing;
        player.touch(place("scroll"));
        player.wait(0.3f);
        EXPECT_EQ(LongPressView::IsView(), hasRing);
        player.lift();
        EXPECT_FALSE(LongPressView::IsView());
    }
}

TEST_F(PressTest, APanelTellsDragsFromTaps) {
    const auto panel = root->findBelow("gun")->add<Ashgrove::Common::TouchPanel>();
    float way = 0;
    panel->onBeginDrag = [this] { heard.emplace_back("begin"); };
    // The steps of the drag are summed up, and the total has to come within 8 of the 40 that the
    // finger moved.
    panel->onDrag = [&](const engine::PointerEvent& event) { way += event.delta.x; };
    panel->onEndDrag = [this] { heard.emplace_back("end"); };
    panel->onClick = [this] { heard.emplace_back("tap"); };
    player.drag("gun", {40, 0});
    player.tap("gun");
    EXPECT_THAT(heard, ElementsAre("begin", "end", "tap"));
    EXPECT_NEAR(way, 40, 8);
}

TEST_F(PressTest, ALightFollowsTheFinger) {
    using namespace Ashgrove::Common::TouchPoint;
    const auto control = root->add<Control>();
    // Gives nothing when no node called "point" exists, so one helper checks both presence and
    // place.
    const auto seen = []() -> std::optional<glm::vec2> {
        const auto point = engine::World::current().findByName("point");
        return point ? std::optional<glm::vec2>(point->position()) : std::nullopt;
    };
    player.touch({100, 200});
    player.move({120, 240});
    EXPECT_EQ(seen(), glm::vec2(120, 240));
    player.wait(0.1f);
    keepPicture(application, "touch_point");
    player.lift();
    EXPECT_FALSE(seen());
    // A played click has no finger to lift, so its light goes by itself: it is there after one
    // frame and gone after the second.
    control->PlayClick(300, 400);
    player.wait(player.frame);
    EXPECT_EQ(seen(), glm::vec2(300, 400));
    player.wait(player.frame);
    EXPECT_FALSE(seen());
    View::Enabled = false;
    player.touch({100, 200});
    EXPECT_FALSE(seen());
    // Enabled is static and would stay off for later tests in the same process.
    View::Enabled = true;
}

}  // namespace
