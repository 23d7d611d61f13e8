/*
 * Runs Dear ImGui on the engine's canvas. Components hand their drawing functions to show;
 * lateUpdate passes size, time and presses to ImGui, runs the functions of live owners as one
 * frame, and takeTriangles turns the result into canvas triangles. The context is made in the
 * first lateUpdate that has something to draw. Pointer, key and text handlers write into ImGui's
 * input between frames, and isHit tests the window bounds left by the last one.
 */
#include "game/tools/gui/Gui.h"

#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Fonts.h"
#include "engine/device/Screen.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Tools {
namespace {

using engine::CanvasVertex;
using engine::Key;

constexpr float fontSize = 26;
constexpr std::pair<Key, int> editingKeys[] = {{Key::Backspace, ImGuiKey_Backspace}, {Key::Delete, ImGuiKey_Delete},
                                               {Key::Return, ImGuiKey_Enter},        {Key::Escape, ImGuiKey_Escape},
                                               {Key::Left, ImGuiKey_LeftArrow},      {Key::Right, ImGuiKey_RightArrow},
                                               {Key::Home, ImGuiKey_Home},           {Key::End, ImGuiKey_End}};

// Keeps of a polygon what lies on one side of a line along an axis.
void cut(std::vector<CanvasVertex>& polygon, int axis, float edge, float side) {
    std::vector<CanvasVertex> kept;
    for (size_t i = 0; i < polygon.size(); ++i) {
        const CanvasVertex &from = polygon[i], &to = polygon[(i + 1) % polygon.size()];
        // Signed distances from the edge, negative on the side to drop: a side of 1 keeps what
        // lies above the edge, -1 what lies below.
        const float a = (from.position[axis] - edge) * side, b = (to.position[axis] - edge) * side;
        if (a >= 0) kept.push_back(from);
        if ((a < 0) == (b < 0)) continue;
        // Finds where the edge is crossed: from 2 to 6 with the edge at 3, a is -1 and b is 3, so
        // the share is 0.25 and the new corner lies at 3. The signs differ here, so a - b can't be
        // zero.
        const float share = a / (a - b);
        kept.push_back({glm::mix(from.position, to.position, share), glm::mix(from.uv, to.uv, share), from.color});
    }
    polygon = std::move(kept);
}

}  // namespace

void Gui::show(Ref<engine::Component> owner, std::function<void()> draw) {
    // The first call creates the shared Gui from its prefab; later ones find it and only add a
    // drawer.
    auto gui = engine::World::current().find<Gui>();
    if (!gui)
        gui = ZORNFW::uGUI::Manager::Create("Prefabs/Tools/gui", {.layer = ZORNFW::uGUI::Layer::Debug})
                  ->below<Gui>()
                  .front();
    gui->drawers_.emplace_back(owner, std::move(draw));
}

void Gui::start() {
    context_ = ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    // Without a file name ImGui doesn't save or load window positions.
    io.IniFilename = nullptr;
    // ImGui's own key numbers serve as indices into KeysDown, so each is mapped to itself.
    for (const auto& [key, own] : editingKeys) io.KeyMap[own] = own;
    const auto font = engine::Fonts::current().file("Noto Sans CJK", false);
    ImFontConfig config;
    config.FontNo = font.index;
    // Without horizontal oversampling the atlas stays smaller, which matters with the thousands of
    // glyphs in this range.
    config.OversampleH = 1;
    io.Fonts->AddFontFromFileTTF(font.path.c_str(), fontSize, &config,
                                 io.Fonts->GetGlyphRangesChineseFull());  // all of them
    unsigned char* pixels;
    int width, height;
    io.Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    // The vector copies the pixels, four bytes each, before ClearTexData frees ImGui's own.
    glyphs_ =
        std::make_shared<engine::Texture>(width, height, std::vector<uint8_t>(pixels, pixels + 4 * width * height));
    io.Fonts->ClearTexData();
    ImGui::GetStyle().ScaleAllSizes(2);

    hearingText_ = engine::screen().onText.add(
        [](const std::string& text) { ImGui::GetIO().AddInputCharactersUTF8(text.c_str()); });
    // Only presses are noted. lateUpdate clears them after the frame, so each counts as held for a
    // single frame.
    hearingKeys_ = engine::screen().onKey.add([](const engine::KeyInput& input) {
        for (const auto& [key, own] : editingKeys)
            if (input.key == key && input.down) ImGui::GetIO().KeysDown[own] = true;
    });
}

void Gui::destroyed() {
    engine::screen().onText.remove(hearingText_);
    engine::screen().onKey.remove(hearingKeys_);
    Graphic::destroyed();
}

Gui::~Gui() {
    // The context is null if no frame was ever wanted.
    if (context_) ImGui::DestroyContext(context_);
}

void Gui::lateUpdate() {
    std::erase_if(drawers_, [](const auto& drawer) { return !drawer.first; });
    const bool isWanted = std::ranges::any_of(drawers_, [](const auto& drawer) { return drawer.first->isLive(); });
    // When the last live drawer goes, one more frame runs without it and leaves no triangles,
    // which clears the canvas; after that nothing is done until a drawer is wanted again.
    if (!isWanted && triangles_.empty()) return;
    if (!context_) start();

    ImGuiIO& io = ImGui::GetIO();
    const engine::Rect room = node().rect()->rect();
    io.DisplaySize = {room.size().x, room.size().y};
    // Unscaled time keeps the windows working while the game is paused, and the lower bound is
    // there because ImGui doesn't accept a step of zero.
    io.DeltaTime = std::max(engine::frameTime().unscaledDelta, 1e-4f);
    // Takes one queued state a frame, so a press and a release that arrive together are still seen
    // as two steps.
    if (!presses_.empty()) io.MouseDown[0] = presses_.front(), presses_.pop_front();
    ImGui::NewFrame();
    // Loops over a copy, because a drawing function may call show and so grow drawers_.
    for (const auto& [owner, draw] : std::vector(drawers_))
        if (owner && owner->isLive()) engine::World::current().guard(*owner, "gui", draw);
    ImGui::Render();
    std::ranges::fill(io.KeysDown, false);
    // The screen is told only when the wish for text input changes, not in each frame.
    if (std::exchange(wasTyping_, io.WantTextInput) != io.WantTextInput)
        engine::screen().typing = io.WantTextInput ? std::optional(engine::Rect()) : std::nullopt;
    takeTriangles();
    markMesh();
}

// ImGui counts from the top left.
void Gui::takeTriangles() {
    const engine::Rect room = node().rect()->rect();
    // Flips the vertical axis: in a room from -100 to 100, ImGui's y of 30 becomes 70.
    const auto place = [&](float x, float y) { return glm::vec2(room.min.x + x, room.max.y - y); };
    triangles_.clear();
    windows_.clear();
    const ImDrawData& data = *ImGui::GetDrawData();
    std::vector<CanvasVertex> polygon;
    for (const ImDrawList* list : std::span(data.CmdLists, size_t(data.CmdListsCount))) {
        // Starts inside out, with the lowest corner at the room's maximum, so that the first
        // vertex below sets both bounds.
        engine::Rect& window = windows_.emplace_back(room.max, room.min);
        for (const ImDrawCmd& command : list->CmdBuffer) {
            // ImGui gives left, top, right and bottom; after the flip the bottom is the smaller y,
            // so it goes into the minimum.
            const engine::Rect clip{place(command.ClipRect.x, command.ClipRect.w),
                                    place(command.ClipRect.z, command.ClipRect.y)};
            for (unsigned first = 0; first < command.ElemCount; first += 3) {
                polygon.clear();
                for (unsigned corner = 0; corner < 3; ++corner) {
                    const ImDrawVert& from = list->VtxBuffer[list->IdxBuffer[int(command.IdxOffset + first + corner)]];
                    polygon.push_back({{place(from.pos.x, from.pos.y), 0}, {from.uv.x, from.uv.y}, from.col});
                }
                // Only triangles that reach past the clip rectangle are cut, against its four
                // edges in turn.
                if (!std::ranges::all_of(polygon,
                                         [&](const CanvasVertex& vertex) { return clip.contains(vertex.position); }))
                    for (int axis = 0; axis < 2; ++axis)
                        cut(polygon, axis, clip.min[axis], 1), cut(polygon, axis, clip.max[axis], -1);
                // Cutting keeps the polygon convex, so a fan from its first corner covers it: five
                // corners give three triangles, and fewer than three give none.
                for (size_t i = 2; i < polygon.size(); ++i)
                    triangles_.insert(triangles_.end(), {polygon[0], polygon[i - 1], polygon[i]});
                // The bounds are taken after cutting, so what is clipped away doesn't count as
                // hit.
                for (const CanvasVertex& vertex : polygon)
                    window = {glm::min(window.min, glm::vec2(vertex.position)),
                              glm::max(window.max, glm::vec2(vertex.position))};
            }
        }
    }
}

bool Gui::isHit(glm::vec2 point) const {
    return std::ranges::any_of(windows_, [&](const engine::Rect& window) { return window.contains(point); });
}

void Gui::point(const engine::PointerEvent& event) {
    const engine::Rect room = node().rect()->rect();
    const glm::vec2 local = node().above<engine::Canvas>()->toLocal(event.position, node());
    // The inverse of place in takeTriangles; the two must change together.
    ImGui::GetIO().MousePos = {local.x - room.min.x, room.max.y - local.y};
}

void Gui::pointerDown(engine::PointerEvent& event) {
    point(event);
    presses_.insert(presses_.end(), {false, true});  // a finger hasn't hovered before
}

void Gui::wheel(engine::PointerEvent& event) {
    point(event);
    // Adds up, since several wheel events may arrive before the next frame reads them.
    ImGui::GetIO().MouseWheel += event.lines.y;
}

}  // namespace Ashgrove::Tools
