/*
 * Builds one crowded game screen from canvas nodes in a window of 640 x 1136, steps it twice and
 * keeps a picture, once with Japanese and once with Chinese words. The fixture makes the canvas,
 * its small helpers hang boxes, images and texts into it, and build() puts the screen together
 * from a list of strings. The Japanese run also compares single pixels with colours that follow
 * from the numbers in build(), so a change to a place, size or colour there has to be carried over
 * to those pixels.
 */
#include <gmock/gmock.h>

#include <cstring>

#include "engine/assets/Resources.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Shadow.h"
#include "engine/canvas/Text.h"
#include "tests/pictures.h"

using namespace engine;

namespace {

// A round plate with a rim, to be stretched as nine slices or used as a mask.
std::shared_ptr<Sprite> plate(int size, Color inside, Color rim) {
    auto texture = std::make_shared<Texture>(size, size);
    std::vector<uint8_t>& pixels = texture->change();
    const float radius = float(size) / 2;
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            // How far the middle of the pixel lies inside the circle, negative outside it. Less
            // than 2 makes it rim, and the clamp below fades the edge: a depth of 0.4 keeps 40
            // percent of the alpha, and the corners get none.
            const float depth = radius - std::hypot(float(x) + 0.5f - radius, float(y) + 0.5f - radius);
            Color color = depth < 2 ? rim : inside;
            color.a *= std::clamp(depth, 0.0f, 1.0f);
            const uint32_t bytes = color.bytes();
            std::memcpy(&pixels[size_t(y * size + x) * 4], &bytes, 4);
        }
    // Leaves a strip of two pixels to be stretched, whatever the size: 24 has a radius of 12 and
    // borders of 11, and 24 - 22 = 2.
    const float border = radius - 1;
    return std::make_shared<Sprite>(
        Sprite{texture, {{0, 0}, {float(size), float(size)}}, border, border, border, border});
}

struct CanvasPictureTest : testing::Test {
    CanvasPictureTest() {
        Resources::mountFolder("content");
        canvas = Node::create("canvas");
        canvas->add<Canvas>();
    }
    static Ref<Node> box(const Ref<Node>& parent, glm::vec2 place, glm::vec2 size) {
        const auto node = Node::create("box", parent);
        node->rect()->setSizeDelta(size);
        node->rect()->setAnchoredPosition(place);
        return node;
    }
    static Ref<Image> image(const Ref<Node>& node, Color color, std::shared_ptr<Sprite> sprite = {}) {
        const auto image = node->add<Image>();
        image->setColor(color);
        image->setSprite(std::move(sprite));
        image->setType(Image::Type::Sliced);
        return image;
    }
    static Ref<Text> text(const Ref<Node>& node, const std::string& words, TextStyle style, Color color = white) {
        const auto text = node->add<Text>();
        text->setText(words);
        text->setStyle(std::move(style));
        text->setColor(color);
        return text;
    }
    void build(const std::vector<std::string>& words);

    // Comes before the canvas, so that it exists when the constructor creates the first node and
    // outlives the reference to it.
    Application application{"test", {640, 1136}};
    Ref<Node> canvas;
};

// Reads words[0] to words[6] unchecked, so it needs seven strings: title, text, three names that
// the rows take in turn, button and footnote.
void CanvasPictureTest::build(const std::vector<std::string>& words) {
    const Color gold{0.95f, 0.78f, 0.42f, 1}, dark{0.09f, 0.1f, 0.17f, 1};
    image(box(canvas, {0, 0}, {640, 1136}), {0.04f, 0.05f, 0.09f, 1});
    const auto panel = box(canvas, {0, 60}, {600, 900});
    image(panel, white, plate(24, dark, {0.35f, 0.38f, 0.55f, 1}));
    const auto title = box(panel, {0, 410}, {560, 50});
    text(title, words[0], {.size = 34, .bold = true, .align = Align::MiddleCenter}, gold);
    title->add<Outline>()->setColor({0.2f, 0.08f, 0, 1});
    title->add<Shadow>();
    text(box(panel, {0, 310}, {540, 110}), words[1], {.size = 20, .lineSpacing = 1.15f});

    const auto list = box(panel, {0, 20}, {560, 400});
    list->add<RectMask>();
    const auto rows = list->add<VerticalLayout>();
    rows->setFillsBreadth(true);
    // Rows are 84 high with gaps of 8, so they begin 92 apart. The list's window reaches from 288
    // to 688, counted from the top of the picture. The padding of -30 moves the first row up to
    // 258, where the window cuts it, and row 4 runs from 626 to 710 across the lower edge.
    rows->setSpace({.top = -30, .spacing = {0, 8}});
    const auto rim = plate(16, {0.15f, 0.17f, 0.28f, 1}, {0.3f, 0.33f, 0.5f, 1});
    for (int i = 0; i < 6; ++i) {
        const auto row = box(list, {0, 0}, {0, 0});
        row->add<LayoutElement>()->setSize({0, 84});
        image(row, white, rim);
        const auto face = box(row, {-230, 0}, {68, 68});
        image(face, white, plate(64, white, white))->setType(Image::Type::Simple);
        face->add<Mask>()->setShowsShape(i % 2 == 0);
        image(box(face, {0, float(i * 8 - 20)}, {80, 50}), {0.8f, 0.3f + 0.1f * float(i), 0.4f, 1});
        text(box(row, {30, 18}, {420, 34}), words[2 + size_t(i) % 3], {.size = 22, .align = Align::MiddleLeft});
        text(box(row, {30, -18}, {420, 30}), "Lv.<b>" + std::to_string(7 * i + 12) + "</b>  HP 1,234 / 5,678",
             {.size = 16, .align = Align::MiddleLeft}, {0.7f, 0.74f, 0.85f, 1});
        const auto gauge = image(box(row, {235, 0}, {56, 56}), gold, plate(56, white, white));
        gauge->setType(Image::Type::Filled);
        gauge->setFill(Image::Fill::Clockwise);
        gauge->setFillAmount(float(i + 1) / 6);
    }
    const auto button = box(panel, {0, -360}, {260, 72});
    image(button, {0.75f, 0.25f, 0.2f, 1}, plate(40, white, {0.8f, 0.8f, 0.8f, 1}));
    // Four full-width signs at size 60 need about 240, more than the 220 of the box, so the
    // fitting has something to do.
    text(box(button, {0, 0}, {220, 60}), words[5],
         {.size = 60, .bold = true, .align = Align::MiddleCenter, .fitMinimum = 8});
    const auto faded = box(canvas, {0, -470}, {600, 60});
    text(faded, words[6], {.size = 14, .align = Align::MiddleCenter});
    faded->add<CanvasGroup>()->setAlpha(0.6f);
}

TEST_F(CanvasPictureTest, Japanese) {
    build({"悪魔合体",
           "二体の悪魔を選ぶと、<color=#ffc040>新しい悪魔</"
           "color>が生まれます。レベルが足りないときは、先に「育成」へ進みましょう。",
           "炎の番人", "月夜の歌い手", "骨董品の守り神", "合体する", "ⓘ 合体に使った悪魔は戻りません。"});
    application.step(0.1f);
    application.step(0.1f);
    const auto picture = keepPicture(application, "canvas_japanese");
    const auto pixel = [&](int x, int y) {
        // Counted from the top left, four bytes to a pixel; the alpha is left out of the
        // comparison.
        const uint8_t* bytes = &picture->pixels()[size_t(y * picture->width() + x) * 4];
        return std::array<int, 3>{bytes[0], bytes[1], bytes[2]};
    };
    const std::array panel{23, 26, 43}, row{38, 43, 71}, gold{242, 199, 107}, face{204, 128, 102};
    // Row 2 has its middle at 258 + 2 * 92 + 42 = 484, and its face at 320 - 230 = 90. Its colour
    // of 0.8, 0.5, 0.4 comes out as 204, 128, 102.
    EXPECT_EQ(pixel(90, 484), face);
    EXPECT_EQ(pixel(60, 460), row);  // cut off by the round mask
    // The gauge of row 2 stands at 320 + 235 = 555 and is filled to 3/6 clockwise, so its right
    // half is gold.
    EXPECT_EQ(pixel(570, 484), gold);
    EXPECT_EQ(pixel(540, 484), row);  // the part of the gauge that isn't filled
    // Row 4 covers this point and the next, but the window of the list ends between them at 688.
    EXPECT_EQ(pixel(320, 680), row);
    EXPECT_EQ(pixel(320, 692), panel);  // below the list's window
}

// Compares no pixels: the screen has to be built and drawn, and its picture is kept.
TEST_F(CanvasPictureTest, Chinese) {
    Fonts::current().setLanguage("zh-TW");
    build({"惡魔合體", "選擇兩隻惡魔，就會誕生<color=#ffc040>全新的惡魔</color>。等級不足時，請先前往「培育」。",
           "火焰守衛", "月夜歌者", "古董守護神", "開始合體", "ⓘ 合體所使用的惡魔將無法復原。"});
    application.step(0.1f);
    application.step(0.1f);
    keepPicture(application, "canvas_chinese");
}

}  // namespace
