#include "engine/canvas/Text.h"

#include <gmock/gmock.h>

#include <set>

#include "engine/assets/Texture.h"
#include "engine/base/utf8.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/Outline.h"
#include "engine/device/Screen.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

using namespace engine;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

struct TextTest : testing::Test {
    TextTest() : canvas(Node::create("canvas")->add<Canvas>()) {
        const auto node = Node::create("text", &canvas->node());
        node->rect()->setSizeDelta({200, 100});
        text = node->add<Text>();
        style.size = 20;
        text->setStyle(style);
    }
    // What stands on each line.
    std::vector<std::string> lines() {
        std::vector<std::string> lines;
        const std::u32string characters = decodeUtf8(text->text());
        const std::vector<Rect> places = text->places();
        for (size_t i = 0; i < characters.size(); ++i) {
            if (i == 0 || places[i].min.y != places[i - 1].min.y) lines.emplace_back();
            if (characters[i] != '\n') lines.back() += encodeUtf8(characters.substr(i, 1));
        }
        return lines;
    }
    int shown() {
        int shown = 0;
        const auto& mesh = text->mesh();
        for (size_t i = 0; i < mesh.size(); i += 6) shown += mesh[i].color >> 24 != 0;
        return shown;
    }

    World world;
    Ref<Canvas> canvas;
    Ref<Text> text;
    TextStyle style;
};

TEST_F(TextTest, KnowsItsPreferredSizeAtOnce) {
    text->setText("悪魔合体");
    EXPECT_FLOAT_EQ(text->preferredWidth(), 80);
    EXPECT_FLOAT_EQ(text->preferredHeight(), 25);
    text->setText("悪魔合体\n魔");
    EXPECT_FLOAT_EQ(text->preferredWidth(), 80);
    EXPECT_FLOAT_EQ(text->preferredHeight(), 50);
    EXPECT_FLOAT_EQ(text->preferredHeight(50, 20), 75);
    EXPECT_FLOAT_EQ(text->preferredHeight(50, 10), 25);
    text->setText("<size=40>悪</size><b>魔</b>");
    EXPECT_FLOAT_EQ(text->preferredWidth(), 60);
    text->setText("AV");
    const float kerned = text->preferredWidth();
    text->setText("A");
    const float a = text->preferredWidth();
    text->setText("V");
    EXPECT_LT(kerned, a + text->preferredWidth());
}

TEST_F(TextTest, BreaksLinesWhereReadersExpectIt) {
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"あいうえおかきくけこさしすせ", {"あいうえおかきくけこ", "さしすせ"}},
        {"あいうえおかきくけこさ", {"あいうえおかき", "くけこさ"}},  // none is left with hardly anything
        {"あいうえおかきくけこ\nさ", {"あいうえおかきくけこ", "さ"}},
        {"あいうえおかきくけこ。さし", {"あいうえおかきくけ", "こ。さし"}},      // none begins with a full stop
        {"あいうえおかきくけ「こさし", {"あいうえおかきくけ", "「こさし"}},      // none ends with a bracket
        {"あいうえおか。きくけこさし", {"あいうえおか。", "きくけこさし"}},      // the reader may pause
        {"あいうえ。おか、きくけこさし", {"あいうえ。", "おか、きくけこさし"}},  // best after a sentence
        {"あいうえお、かきくけこさしすせそ", {"あいうえお、", "かきくけこさしすせそ"}},
        {"あいうえお、かきくけこさしすせそた",
         {"あいうえお、かきくけ", "こさしすせそた"}},                                // but not for one more line
        {"あいうえおかのスキルをきくけこ", {"あいうえおかの", "スキルをきくけこ"}},  // words stay whole
        {"あいうえおかきのスキルをさしすせそたち", {"あいうえおかきのスキ", "ルをさしすせそたち"}},  // nor for this
        {"あいうえおかを3回きくけこさ", {"あいうえおかを", "3回きくけこさ"}},  // nor does a number leave what it counts
        {"the devil speaks to you now", {"the devil speaks to ", "you now"}},
        {"あいうえおかきくdevilこ", {"あいうえおかきく", "devilこ"}},
        {"wwwwwwwwwwwwwwwwwwww", {"wwwwwwwwwwww", "wwwwwwww"}},
        {"あ\n\nい", {"あ", "", "い"}},
        {"", {}},
    };
    for (const auto& [written, expected] : cases) {
        text->setText(written);
        EXPECT_EQ(lines(), expected);
    }
    text->node().rect()->setSizeDelta({160, 100});
    text->setText("能召喚強力惡魔的符。");
    EXPECT_EQ(lines(), (std::vector<std::string>{"能召喚強力", "惡魔的符。"}));
    text->node().rect()->setSizeDelta({200, 100});
    style.pauses = false;  // as where people write, whose lines stay as they are
    text->setStyle(style);
    text->setText(cases[1].first);
    EXPECT_EQ(lines(), (std::vector<std::string>{"あいうえおかきくけこ", "さ"}));
    style.wraps = false;
    text->setStyle(style);
    EXPECT_EQ(lines().size(), 1u);
}

TEST_F(TextTest, HasSixVerticesForEachCharacter) {
    text->setText("\u2060\u200d\ufe0f");
    EXPECT_EQ(shown(), 0);
    text->setText("a <color=#ff000080>b</color>\n<c>");
    const auto& mesh = text->mesh();
    ASSERT_EQ(mesh.size(), 6u * text->text().size());
    EXPECT_EQ(shown(), 5);  // a b <c>
    EXPECT_EQ(mesh[6 * 19].color, 0x800000ffu);
    EXPECT_GT(mesh[1].position.x, mesh[0].position.x);
    EXPECT_GT(mesh[1].position.y, mesh[2].position.y);
    EXPECT_LT(mesh[0].uv.y, mesh[2].uv.y);
    text->setColor({1, 1, 1, 0.5f});
    EXPECT_EQ(text->mesh()[6 * 19].color, 0x400000ffu);
    style.markup = false;
    text->setStyle(style);
    EXPECT_GT(shown(), 20);
}

TEST_F(TextTest, FitsOrLeavesOutWhatIsTooMuch) {
    text->setText(
        "一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十一二三四五六七八九十");
    EXPECT_EQ(shown(), 40);
    style.truncates = false;
    text->setStyle(style);
    EXPECT_EQ(shown(), 50);
    style.truncates = true;
    style.fitMinimum = 10;
    text->setStyle(style);
    EXPECT_EQ(shown(), 50);
    EXPECT_THAT(text->places()[0].size().x, testing::AllOf(testing::Gt(14), testing::Lt(18.1f)));
}

TEST_F(TextTest, StandsWhereItIsAligned) {
    text->setText("悪魔");
    const auto corner = [&](Align align) {
        style.align = align;
        text->setStyle(style);
        return text->places()[0].min;
    };
    EXPECT_EQ(corner(Align::UpperLeft), glm::vec2(-100, 25));
    EXPECT_EQ(corner(Align::MiddleCenter), glm::vec2(-20, -12.5f));
    EXPECT_EQ(corner(Align::LowerRight), glm::vec2(60, -50));
}

// Its pixels are those of the atlas, wherever the node stands, as soon as it rests there.
TEST_F(TextTest, LiesOnWholePixels) {
    screen().size = {451, 801};
    text->setText("魔");
    for (const glm::vec3 place : {glm::vec3(0), glm::vec3(3.3f, 7.7f, 0)}) {
        text->node().setLocalPosition(place);
        world.step(0.1f);
        world.step(0.1f);
        const auto& mesh = canvas->mesh().vertices;
        const glm::vec2 corner = canvas->toScreen(canvas->node().toWorld(mesh[4].position));
        const glm::vec2 size = canvas->toScreen(canvas->node().toWorld(mesh[1].position)) - corner;
        const float texture = Fonts::current().atlas().texture()->width();
        EXPECT_NEAR(corner.x, std::round(corner.x), 0.01f);
        EXPECT_NEAR(corner.y, std::round(corner.y), 0.01f);
        EXPECT_NEAR(size.x, (mesh[1].uv.x - mesh[0].uv.x) * texture, 0.01f);
    }
}

TEST_F(TextTest, ShowsTheGlyphsOfThePlayersLanguage) {
    text->setText("骨");
    world.step(0.1f);
    const auto picture = [&] {
        std::vector<uint8_t> pixels;
        const auto& texture = *Fonts::current().atlas().texture();
        const auto& mesh = text->mesh();
        const glm::vec2 size(texture.width(), texture.height()), low = mesh[0].uv * size, high = mesh[2].uv * size;
        for (int y = int(low.y); y < int(high.y); ++y)
            for (int x = int(low.x); x < int(high.x); ++x)
                pixels.push_back(texture.pixels()[size_t(y) * texture.width() + x]);
        return pixels;
    };
    const auto japanese = picture();
    Fonts::current().setLanguage("zh-TW");
    world.step(0.1f);
    const auto chinese = picture();
    EXPECT_GT(std::ranges::count_if(chinese, [](uint8_t opacity) { return opacity > 128; }), 50);
    EXPECT_NE(japanese, chinese);
}

TEST_F(TextTest, KnowsTheLittlePicturesInPeoplesNames) {
    Fonts& fonts = Fonts::current();
    const auto isOther = [&](char32_t symbol) {
        return &fonts.find(style.font, true, symbol) != &fonts.find(style.font, true);
    };
    EXPECT_TRUE(isOther(U'😺'));
    EXPECT_FALSE(isOther(U'★'));
    text->setText("😺");
    const float width = text->preferredWidth();
    EXPECT_GT(width, 10);
    text->setText("😺\u200d\ufe0f");  // with marks that say how it looks
    EXPECT_EQ(text->preferredWidth(), width);
}

TEST_F(TextTest, HasAnOutlineThatFollowsOtherEffects) {
    struct Widen : MeshEffect {
        void modify(std::vector<CanvasVertex>& mesh) override {
            for (CanvasVertex& vertex : mesh) vertex.position.x *= 2;
        }
    };
    text->setText("魔 x");
    text->node().add<Widen>();
    const auto outline = text->node().add<Outline>();
    outline->setWidth(3);
    outline->setColor({1, 0, 0, 1});
    const auto& mesh = text->mesh();
    ASSERT_EQ(mesh.size(), 6u * (2 + 3));
    const glm::vec3 glyph = mesh[12 + 1].position - mesh[12 + 4].position, around = mesh[1].position - mesh[4].position;
    EXPECT_EQ(mesh[0].color, 0xff0000ffu);
    EXPECT_NEAR(around.x - glyph.x, 12, 2.1f);
    EXPECT_NEAR(around.y - glyph.y, 6, 1.1f);
}

TEST_F(TextTest, SurvivesAFullAtlas) {
    style.size = 200;
    style.wraps = style.truncates = false;
    text->setStyle(style);
    std::u32string many;
    for (char32_t c = U'一'; c < U'一' + 120; ++c) many += c;
    text->setText(encodeUtf8(many));
    world.step(0.1f);
    EXPECT_EQ(shown(), 120);
    const auto& mesh = text->mesh();
    std::set<std::pair<float, float>> places;
    for (size_t i = 0; i < mesh.size(); i += 6) places.emplace(mesh[i].uv.x, mesh[i].uv.y);
    EXPECT_EQ(places.size(), 120u);
}

}  // namespace
