// What a screen with 300 images and 300 texts costs a frame, beside what Dear ImGui takes for the same ones.

#include <benchmark/benchmark.h>
#include <imgui.h>

#include "bench/drawing.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/world/World.h"

using namespace engine;

namespace {

// 300 pairs in 10 columns make 30 rows.
constexpr int pairs = 300, columns = 10, nodes = 2000;

std::string words(int i) { return "Devil " + std::to_string(i) + " Lv.45"; }
// The division of whole numbers gives the row: pair 25 is in column 5 and row 2, at (320, 74).
glm::vec2 place(int i) { return {float(i % columns) * 64, float(i / columns) * 37}; }  // from the top left

// Builds the screen from rows that each hold a picture and a text, and can then run frames on it.
// The texts lie 18 below the top of their row, just as dearImGui places them.
struct Screenful {
    Screenful() : canvas(Node::create("canvas")->add<Canvas>()) {
        // One sprite serves all images, as one set of pixels serves all of dearImGui's.
        const auto sprite = std::make_shared<Sprite>(Sprite{std::make_shared<Texture>(16, 16), {{0, 0}, {16, 16}}});
        const auto put = [&](const Ref<Node>& node, glm::vec2 place, glm::vec2 size) {
            node->rect()->setAnchors({0, 1}, {0, 1});
            node->rect()->setPivot({0, 1});
            // The anchor is the top left corner and y points upwards, so a place 74 down becomes
            // -74.
            node->rect()->setAnchoredPosition({place.x, -place.y});
            node->rect()->setSizeDelta(size);
        };
        for (int i = 0; i < pairs; ++i) {
            const auto row = Node::create("row", &canvas->node());
            put(row, place(i), {64, 36});
            const auto picture = Node::create("picture", row), words = Node::create("words", row);
            put(picture, {0, 0}, {16, 16});
            images.push_back(picture->add<Image>());
            images.back()->setSprite(sprite);
            put(words, {0, 18}, {200, 18});
            texts.push_back(words->add<Text>());
            // The node called words hides the function, hence the leading colons.
            texts.back()->setText(::words(i));
            texts.back()->setStyle({.size = 13, .wraps = false});
        }
        // The canvas and three nodes per pair make 901; 1,099 empty ones bring that to 2,000. They
        // hang below the pictures, three or four to each, so that the frame also has nodes to pass
        // that draw nothing.
        for (int i = 1 + 3 * pairs; i < nodes; ++i) Node::create("empty", &images[size_t(i % pairs)]->node());
    }
    // As the application does it, up to where the graphics card takes over.
    void frame() {
        world.step(1 / 30.0f);
        canvas->paint(painter);
        benchmark::DoNotOptimize(painter.vertices);
    }

    // Members are made in this order and destroyed in reverse: the world must be there before the
    // canvas is created and until the last reference has gone.
    World world;
    Ref<Canvas> canvas;
    std::vector<Ref<Image>> images;
    std::vector<Ref<Text>> texts;
    VertexCounter painter;
};

void nothingChanges(benchmark::State& state) {
    Screenful screen;
    // Takes the work of the first frames, such as laying out new texts, out of the measurement.
    for (int i = 0; i < 3; ++i) screen.frame();
    for (auto _ : state) screen.frame();
    state.counters["vertices"] = double(screen.painter.vertices);
}
BENCHMARK(nothingChanges);

void oneTextChanges(benchmark::State& state) {
    Screenful screen;
    int i = 0;
    for (auto _ : state) {
        // The number differs from the previous round's even at the wrap from 999 to 0, so the text
        // really changes each time.
        screen.texts[0]->setText(words(++i % 1000));
        screen.frame();
    }
}
BENCHMARK(oneTextChanges);

void allTextsChange(benchmark::State& state) {
    Screenful screen;
    int i = 0;
    for (auto _ : state) {
        ++i;
        // All texts get the same words within a round, and new ones in the next.
        for (const auto& text : screen.texts) text->setText(words(i % 1000));
        screen.frame();
    }
}
BENCHMARK(allTextsChange);

void dearImGui(benchmark::State& state) {
    const DearImGui context;
    std::vector<std::string> texts;
    // Made beforehand, so that building strings isn't charged to Dear ImGui.
    for (int i = 0; i < pairs; ++i) texts.push_back(words(i));
    int vertices = 0;
    for (auto _ : state) {
        ImGui::NewFrame();
        ImGui::SetNextWindowPos({0, 0});
        ImGui::SetNextWindowSize(ImGui::GetIO().DisplaySize);
        // Without padding, and with the window at the origin, cursor positions are the same as
        // place().
        ImGui::PushStyleVar(ImGuiStyleVar_WindowPadding, {0, 0});
        ImGui::Begin("screen", nullptr, ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_NoBackground);
        for (int i = 0; i < pairs; ++i) {
            const glm::vec2 corner = place(i);
            ImGui::SetCursorPos({corner.x, corner.y});
            ImGui::Image(context.pixels, {16, 16});
            ImGui::SetCursorPos({corner.x, corner.y + 18});
            // Passing the end spares Dear ImGui from searching for the closing zero.
            ImGui::TextUnformatted(texts[size_t(i)].data(), texts[size_t(i)].data() + texts[size_t(i)].size());
        }
        ImGui::End();
        ImGui::PopStyleVar();
        ImGui::Render();
        // Stops at the finished vertices, as Screenful::frame does.
        benchmark::DoNotOptimize(vertices = ImGui::GetDrawData()->TotalVtxCount);
    }
    state.counters["vertices"] = vertices;
}
BENCHMARK(dearImGui);

}  // namespace
