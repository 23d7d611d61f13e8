/*
 * Presses pictures with simulated fingers and checks which events their components report, and in
 * which order. The fixture lays out a picture with a long press, a scrolling list with an area in
 * it and a picture that tells down from up, and the handlers write words into one list. The tests
 * compare that list after taps, holds, drags and presses with two fingers.
 */
#include "engine/Canvas.h"
#include "game/common/ui/LongPressEvent.h"
#include "game/common/ui/LongPressView.h"
#include "game/common/ui/PointerDownUpEvent.h"
#include "game/utility/EventTrigger.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common::UI;
using testing::ElementsAre;

namespace {

struct PressTest : testing::Test, tests::Interface {
    PressTest() {
        LongPressView::Create();
        // The three targets lie apart, so a finger reaches one at a time. The group is three times
        // as high as its list, which leaves room to drag it.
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
        devil->onLongPressed = [this] { heard.emplace_back("sound"); };
        player.wait(0.1f);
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
    // Long enough for the ring to show, but too short for a long press, so letting go still counts
    // as a click.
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
    // A long press doesn't swallow the click: that follows when the finger is lifted.
    EXPECT_THAT(heard, ElementsAre("long", "sound", "click"));
}

TEST_F(PressTest, ForgetsAPressThatLeftItOrIsNotWanted) {
    player.touch(place("devil"));
    player.wait(0.2f);
    // Leaving the picture ends the press for good. Neither the second of waiting nor the release
    // reports anything.
    player.move({5, 5});
    player.wait(1);
    player.lift();
    EXPECT_THAT(heard, ElementsAre());

    // With this off, even a second of holding is a plain click.
    devil->isLongPressView = false;
    player.touch(place("devil"));
    player.wait(1);
    EXPECT_FALSE(LongPressView::IsView());
    player.lift();
    EXPECT_THAT(heard, ElementsAre("click"));

    devil->isLongPressView = true;
    player.touch(place("devil"));
    player.wait(0.2f);
    // Switching the picture off in the middle of a press has to take the ring away as well, though
    // no finger was lifted.
    devil->node().setActive(false);
    EXPECT_FALSE(LongPressView::IsView());
}

TEST_F(PressTest, ReportsAPressOfSeveralFingersOnce) {
    const auto gun = root->below<PointerDownUpEvent>().front();
    gun->onDown.add([this] { heard.emplace_back("down"); });
    gun->onUp.add([this] { heard.emplace_back("up"); });
    for (const int finger : {1, 2}) player.touch(place("gun"), finger);
    for (const int finger : {1, 2}) player.lift(finger);
    EXPECT_THAT(heard, ElementsAre("down", "up"));
}

TEST_F(PressTest, AnAreaHearsTapsButNotTheListThatItMovesWith) {
    const auto area = root->below<Ashgrove::Utility::EventTrigger>().front();
    area->onPointerUp = [this] { heard.emplace_back("up"); };
    area->onClick = [this] { heard.emplace_back("click"); };
    player.tap("scroll");
    player.drag("scroll", {0, 100});
    // The tap gives up and click. The drag belongs to the list, so the area hears no click from
    // it, just the finger coming up.
    EXPECT_THAT(heard, ElementsAre("up", "click", "up"));
    heard.clear();
    player.hold("scroll", 1);
    EXPECT_THAT(heard, ElementsAre("up", "click"));
    heard.clear();
    area->onLongPress = [this] { heard.emplace_back("long"); };
    player.hold("scroll", 1);
    // Once somebody listens for long presses, a long hold reports that in place of the click, and
    // before the finger comes up.
    EXPECT_THAT(heard, ElementsAre("long", "up"));
}

}  // namespace
