/*
 * Works the engine's widgets through a simulated player and keeps pictures of them on the way. The
 * first test goes through the gallery template with taps, drags and typing; the second builds a
 * long list from templates written in the test itself. Both check what the widgets hold as well as
 * what the player sees.
 */
#include <gmock/gmock.h>

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Text.h"
#include "engine/device/Screen.h"
#include "engine/templates/Template.h"
#include "engine/window/Application.h"
#include "engine/world/ComponentTable.h"
#include "framework/ugui/ReuseScroll.h"
#include "tests/support/Player.h"

using namespace engine;

namespace {

// The members are made before the constructor's body runs, and in the order in which they are
// declared: player refers to application and has to stay below it.
struct GalleryTest : testing::Test {
    GalleryTest() {
        Resources::mountContent("content");
        Ashgrove::listAll();
    }
    Application application{"gallery"};
    tests::Player player{application};
};

// Uses everything that the theme has to offer.
TEST_F(GalleryTest, WorksUnderAFinger) {
    const auto sheet = Template::find("Prefabs/gallery")->create();
    player.tap("スキップする");
    player.tap("魔石");
    player.drag("knob", {-52, 0});
    EXPECT_NEAR(sheet->below<Slider>().front()->value(), 0.4f, 0.01f);
    EXPECT_TRUE(player.sees("Lv 02"));
    player.drag("Lv 12", {0, 130});
    EXPECT_FALSE(player.sees("Lv 02"));
    player.keepPicture("widgets");

    player.tap("input");
    player.type("深い森の奥にある古い神殿で待つ");
    // Three steps to the left with the second argument set select the last three letters, which
    // the one Backspace below then removes together.
    for (int i = 0; i < 3; ++i) player.press(Key::Left, true);
    player.keepPicture("widgets writing");
    player.press(Key::Backspace);
    // Letters that are still being composed show in the field but aren't part of its text, which
    // is why the last line expects none of them.
    application.world().screen().onComposition({"あくま", 3});
    player.wait(0.1f);
    player.keepPicture("widgets composing");
    EXPECT_EQ(sheet->below<InputField>().front()->text(), "深い森の奥にある古い神殿");
}

TEST_F(GalleryTest, HasLongListsInOneLine) {
    // Serves the row's template from memory and has nothing to give for other names.
    Resources::mount([](std::string_view name) -> std::optional<std::string> {
        if (name != "Prefabs/Test/row.xml") return {};
        return R"(<entry anchor="top"><AlphaMaskItem/><text called="title" style="number"/></entry>)";
    });
    // Eleven rows with a pitch of 112 reach over 1232, more than the list's 900. They are used
    // over and over for the 2000 entries.
    const auto sheet = Template::read("Test/list", R"(<canvas><panel style="sheet">
        <list size="600,900" anchor="center" row="Prefabs/Test/row" rows="11" pitch="112" mask="ui/fade_ends"/></panel></canvas>)");
    const auto list = sheet->create()->below<ZORNFW::uGUI::ReuseScroll>().front();
    std::string tapped;
    list->onStartItem = list->onUpdateItem = [&](int index, const Ref<Node>& row) {
        const std::string name = "悪魔 " + std::to_string(index + 1);
        row->findBelow("title")->get<Text>()->setText(name);
        // The row may have stood for another entry before, whose listener would otherwise stay
        // beside the new one.
        row->get<Button>()->onClick.clear();
        row->get<Button>()->onClick.add([&tapped, name] { tapped = name; });
    };
    list->Setup(2000, 0);
    player.tap("悪魔 3");
    EXPECT_EQ(tapped, "悪魔 3");
    for (int i = 0; i < 5; ++i) player.flick("list", {0, 600});
    player.keepPicture("list");
    EXPECT_GT(list->CurrentItemIdx(), 15);
    // Names count from 1 and the index from 0: with 16 as the current index this looks for number
    // 20, three rows further on.
    EXPECT_TRUE(player.sees("悪魔 " + std::to_string(list->CurrentItemIdx() + 4)));
}

}  // namespace
