/*
 * Checks texts with pictures, theme colours, squeezing and slant. TextManager turns an icon tag
 * into an invisible "[+]" that keeps room in the line, and lays a picture over that room. The
 * fixture stands in for the loading of pictures: its hook writes down each name asked for and
 * gives a texture at once, except for "late". icons() and place() then give the pictures and the
 * rooms left for them, so that tests can compare the two.
 */
#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/assets/Texture.h"
#include "engine/base/utf8.h"
#include "engine/world/World.h"
#include "framework/ugui/Icon.h"
#include "framework/ugui/InlineIcons.h"
#include "framework/ugui/Italic.h"
#include "framework/ugui/TextFitWidth.h"
#include "framework/ugui/TextManager.h"
#include "tests/support/Sheet.h"

using namespace ZORNFW::uGUI;
using engine::Node;
using engine::Ref;
using testing::ElementsAre;

namespace {

struct RichTextTest : testing::Test {
    RichTextTest() {
        engine::Resources::mountContent("content");
        ZORNFW::Text::Manager::Initialize({TextManager::keyword});
        ZORNFW::Text::Manager::SetJson(
            R"({"price": "[cus icon={0}] {1}", "warning": "[cus color=blood]悪魔[cus color=end]"})");
        TextManager::onCreateRawImage = [this](const Ref<engine::RawImage>& image, const std::string& name) {
            asked.push_back(name);
            // The texture is twice as wide as high, which is why the tests expect half the width
            // as height.
            if (name != "late") image->setTexture(std::make_shared<engine::Texture>(40, 20));
        };
        world.step(0.1f);
    }
    // The hook is static and holds this fixture, so it must not outlive it.
    ~RichTextTest() override { TextManager::onCreateRawImage = {}; }

    // The pictures as they are seen: their middles and sizes.
    std::vector<engine::Rect> icons() {
        world.step(0.1f);
        std::vector<engine::Rect> places;
        for (const auto& icon : text->node().below<engine::RawImage>()) {
            const auto& rect = *icon->node().rect();
            places.push_back({rect.anchoredPosition(), rect.sizeDelta()});
        }
        return places;
    }
    // Where the text has left room for a picture.
    engine::Rect place(int number) {
        // Places are counted by character, so a search in the UTF-8 bytes would give the wrong
        // index after any Japanese text.
        const std::u32string characters = engine::decodeUtf8(text->text());
        size_t at = characters.find(U"[+]");
        for (; number > 0; --number) at = characters.find(U"[+]", at + 1);
        // From the start of "[" to the end of "]", two characters further on.
        return {text->places()[at].min, text->places()[at + 2].max};
    }

    engine::World world;
    tests::Sheet sheet;
    Ref<engine::Text> text = sheet.text("text", "", {0, 0}, {300, 100});
    std::vector<std::string> asked;
};

TEST_F(RichTextTest, LaysPicturesOverTheirPlaces) {
    TextManager::SetText(text, "price", "gold", 1200);
    EXPECT_EQ(text->text(), "<color=#00000000>[+]</color> 1200");
    TextManager::SetTextRaw(text, "a [cus icon=gold] bcd\nef [cus icon=gem]");
    const auto icons = this->icons();
    ASSERT_EQ(icons.size(), 2u);
    // "gold" is in both texts but was asked for once, as its picture is kept for the second.
    EXPECT_THAT(asked, ElementsAre("gold", "gem"));
    for (int i : {0, 1}) {
        EXPECT_EQ(icons[size_t(i)].min, place(i).center());
        EXPECT_FLOAT_EQ(icons[size_t(i)].max.x, place(i).size().x);
        EXPECT_FLOAT_EQ(icons[size_t(i)].max.y, place(i).size().x / 2);
    }
    // y grows upwards, so the picture in the second line has the smaller one.
    EXPECT_LT(icons[1].min.y, icons[0].min.y);
}

TEST_F(RichTextTest, KeepsExactlyThePicturesOfItsText) {
    TextManager::SetTextRaw(text, "[cus icon=gold]");
    TextManager::SetTextRaw(text, "[cus icon=gold]");
    EXPECT_THAT(asked, ElementsAre("gold"));
    TextManager::SetTextRaw(text, "[cus icon=gem]");
    TextManager::AddTextRaw(text, " and [cus icon=late]");
    EXPECT_THAT(asked, ElementsAre("gold", "gem", "late"));
    auto icons = this->icons();
    ASSERT_EQ(icons.size(), 2u);
    EXPECT_GT(icons[0].max.x, 0);
    // Without a texture the picture has no size; it gets one when the texture arrives below.
    EXPECT_EQ(icons[1].max.x, 0);
    text->node().findBelow("late")->get<engine::RawImage>()->setTexture(std::make_shared<engine::Texture>(20, 20));
    EXPECT_GT(this->icons()[1].max.x, 0);
    // This goes past TextManager, so the picture objects stay but shrink to nothing. Only the next
    // SetTextRaw removes them.
    text->setText("none");
    for (const auto& icon : this->icons()) EXPECT_EQ(icon.max.x, 0);
    TextManager::SetTextRaw(text, "none");
    EXPECT_TRUE(this->icons().empty());
}

TEST_F(RichTextTest, KnowsTheColoursOfTheTheme) {
    TextManager::SetText(text, "warning");
    EXPECT_EQ(text->text(), "<color=blood>悪魔</color>");
    TextManager::SetTextRaw(text, "[cus color=nothing]a[cus color=end]");
    // An unknown colour leaves its tag as written, while the end tag is still replaced.
    EXPECT_EQ(text->text(), "[cus color=nothing]a</color>");
}

TEST_F(RichTextTest, HasIconsOfTheThemeAtHand) {
    int made = 0, placed = 0;
    Icon::onCreateImage = [&](const auto&, const Icon& icon) { made += icon.scale > 1; };
    Icon::onUpdateImage = [&](const auto&) { ++placed; };
    EXPECT_TRUE(ContainsIcon("star"));
    EXPECT_FALSE(ContainsIcon("gold"));
    TextManager::SetText(text, "price", "star", 4);
    EXPECT_GT(icons().at(0).max.x, 0);
    EXPECT_EQ(made, 1);
    EXPECT_GT(placed, 0);
    // Icons of the theme never go through the hook for loaded pictures.
    EXPECT_THAT(asked, testing::IsEmpty());
    // Both hooks refer to variables of this test and have to be gone before it returns.
    Icon::onCreateImage = {};
    Icon::onUpdateImage = {};
}

TEST_F(RichTextTest, ShowsNamesAsTheyAreWritten) {
    const std::string name = "<b>[cus icon=gold][sys user]<color=#00000000>[+]</color>";
    TextManager::SetText(text, "price", "gem", ZORNFW::Text::Manager::Literal(name));
    EXPECT_THAT(asked, ElementsAre("gem"));
    size_t drawn = 0;
    // The top byte of a colour is its alpha, so the invisible room for the gem isn't counted. Each
    // visible character has 6 vertices, and the name contains 2 blanks.
    for (const auto& vertex : text->mesh()) drawn += vertex.color >> 24 != 0;
    EXPECT_EQ(drawn, 6 * (name.size() - 2));  // all but its blanks
}

TEST_F(RichTextTest, SqueezesALineToItsWidth) {
    const auto edges = [&] {
        glm::vec2 edges(1e6f, -1e6f);
        for (const auto& vertex : text->mesh())
            if (vertex.color) edges = {std::min(edges.x, vertex.position.x), std::max(edges.y, vertex.position.x)};
        return edges;
    };
    const auto squeeze = text->node().add<TextFitWidth>();
    TextManager::SetTextRaw(text, "[cus icon=gold]悪魔合体悪魔合体悪魔合体悪魔合体");
    // The text box is 300 wide around 0, so a line squeezed to fit ends at 150.
    EXPECT_NEAR(edges().y, 150, 3);
    EXPECT_FLOAT_EQ(squeeze->ratio(), 300 / text->preferredWidth());
    const auto icon = icons().at(0);
    EXPECT_NEAR(icon.max.x, place(0).size().x * squeeze->ratio(), 0.01f);
    // Only the width is squeezed; the height still follows from the full width of the room.
    EXPECT_NEAR(icon.max.y, place(0).size().x / 2, 0.01f);
    // Middle minus half the width is the picture's left edge, which starts the line.
    EXPECT_NEAR(icon.min.x - icon.max.x / 2, -150, 0.01f);

    text->setText("悪魔");
    // A line that fits is left alone unless extendWidth is set, which then stretches it to the
    // box, 145 to either side.
    EXPECT_EQ(squeeze->ratio(), 1);
    squeeze->extendWidth = true;
    text->node().rect()->setSizeDelta({290, 100});
    EXPECT_NEAR(edges().x, -145, 8);
    EXPECT_NEAR(edges().y, 145, 8);
}

TEST_F(RichTextTest, Slants) {
    const auto slant = text->node().add<Italic>();
    const auto near = [](glm::vec3 point, float x, float y) { return glm::distance(point, {x, y, 0}) < 0.001f; };
    EXPECT_TRUE(near(slant->transform({1, 0, 0}), 1.41421f, 0));
    // An upright line leans 30 degrees to the right and becomes 1.41421 long: 0.5 and 0.86603
    // times that are the two numbers. The baseline above is stretched as much but stays level.
    EXPECT_TRUE(near(slant->transform({0, 1, 0}), 0.70711f, 1.22474f));
    slant->italicRight = false;
    slant->adjust = Italic::Adjust::None;
    // Without the adjustment the baseline is no longer level: it rises by the same 30 degrees.
    EXPECT_TRUE(near(slant->transform({1, 0, 0}), 1.22474f, 0.70711f));
}

}  // namespace
