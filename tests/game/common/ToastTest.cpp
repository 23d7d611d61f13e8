/*
 * Follows two kinds of passing messages on a running interface: fly texts, which push older ones
 * down, and banners built on Toast, which rise as new ones come. Tests add several at once, let
 * the player wait, and compare the texts on the screen and their heights. Both kinds show waiting
 * messages one after the other, and clearing drops these too.
 */
#include "game/common/ui/Toast.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Text.h"
#include "game/common/ui/flytext/View.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common::UI;
using engine::Ref;

namespace {

struct ToastTest : testing::Test, tests::Interface {
    // How high it stands on the screen; 0 when it can't be read.
    float height(const char* text) { return player.sees(text) ? player.find(text)->position().y : 0; }
};

TEST_F(ToastTest, FlyTextsPushEachOtherDownAndGo) {
    // Without a view the text is lost; it doesn't turn up once the view exists.
    FlyText::View::Add("nobody");
    ASSERT_TRUE(FlyText::View::Create());
    EXPECT_FALSE(FlyText::View::Create());
    for (const char* text : {"one", "two", "three"}) FlyText::View::Add(text);
    player.wait(0.1f);
    EXPECT_THAT(player.screen(), "one\n");
    player.wait(0.5f);
    // "two" is still showing or waiting, so adding it again yields no second copy.
    FlyText::View::Add("two");
    player.wait(0.5f);
    EXPECT_EQ(player.screen(), "three\ntwo\none\n");
    EXPECT_NEAR(height("two") - height("one"), 40, 0.1f);
    EXPECT_NEAR(height("three") - height("two"), 40, 0.1f);
    player.wait(3);
    EXPECT_EQ(player.screen(), "");

    FlyText::View::Add("late");
    FlyText::View::Add("later");
    player.wait(0.1f);
    // "late" is on the screen by now and "later" is still to come; neither may be seen afterwards.
    FlyText::View::Clear();
    player.wait(1);
    EXPECT_EQ(player.screen(), "");
}

TEST(ToastPictures, AreTaken) {
    tests::takePictures("fly_text", [](auto& interface) {
        FlyText::View::Create();
        for (const char* key : {"common_store", "game_lock_msg"})
            FlyText::View::Add(ZORNFW::Text::Manager::GetText(key));
        interface.player.wait(0.3f);
    });
}

struct Line : ToastItem {
    // Filled from the element named "txt" in the markup of the prefab.
    Ref<engine::Text> txt;
    FIELDS_BEFORE(ToastItem, txt)
};
// Overriding one initialize hides the base's other overloads, so they are brought back by name;
// the test calls the one that takes two numbers.
struct Lines : Toast<Lines, Line, std::string> {
    void initialize(Line& line, const std::string& text) override { line.txt->setText(text); }
    using Toast::initialize;
};

TEST_F(ToastTest, BannersEnterInTurnAndRiseAsNewOnesCome) {
    engine::ComponentTable::shared().add<Line>("Line");
    engine::ComponentTable::shared().add<Lines>("Lines");
    // Serves only the two prefabs of this test; an empty answer means that this source doesn't
    // know the name.
    engine::Resources::mount([](std::string_view name) -> std::optional<std::string> {
        if (name == "Prefabs/Test/line.xml")
            return R"(<group view="Line" size="300,50" pos="0,100"><text name="txt"/>
                      <animator name="animator"><clip trigger="entry" time="0.1" alpha="0>1"/></animator></group>)";
        if (name == "Prefabs/Test/lines.xml")
            return R"(<group view="Lines" itemPrefab="Prefabs/Test/line"><group name="root"/></group>)";
        return {};
    });
    const auto canvas = engine::Template::read("sheet", "<canvas/>")->create();
    const auto lines = Lines::create(canvas, "battle", "lines", "Prefabs/Test/");
    // A second create with the same names hands back the existing list.
    EXPECT_EQ(Lines::create(canvas, "battle", "lines", "Prefabs/Test/"), lines);
    lines->initialize(0.25f, 51);
    for (const char* text : {"one", "two", "three"}) lines->addItem(text);
    // Less than the 0.25 given to initialize, so only the first banner has entered, and its height
    // is where a newcomer stands.
    player.wait(0.2f);
    EXPECT_EQ(player.screen(), "one\n");
    const float rest = height("one");
    player.wait(1);
    EXPECT_EQ(player.screen(), "one\ntwo\nthree\n");
    // The newest banner takes the resting place, and each older one stands 51 higher than the
    // next: 0, 51 and 102.
    EXPECT_NEAR(height("three"), rest, 0.1f);
    EXPECT_NEAR(height("two"), rest + 51, 0.1f);
    EXPECT_NEAR(height("one"), rest + 102, 0.1f);
    player.wait(1.5f);
    EXPECT_EQ(player.screen(), "two\nthree\n");
    player.wait(1);
    EXPECT_EQ(player.screen(), "");

    for (const char* text : {"four", "five"}) lines->addItem(text);
    player.wait(0.1f);
    EXPECT_EQ(player.screen(), "four\n");
    // Still the three items of the first round: "four" reuses one of them instead of adding a
    // fourth.
    EXPECT_EQ(lines->node().child(0)->childCount(), 3);
    lines->clear();
    player.wait(1);
    EXPECT_EQ(player.screen(), "");
}

}  // namespace
