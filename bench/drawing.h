/*
 * Gives benchmarks two means of weighing drawing on the processor's side alone. One is a painter
 * that takes finished canvas meshes and keeps nothing but a vertex count; the other keeps a Dear
 * ImGui context alive from its constructor to its destructor.
 */
#pragma once

#include <imgui.h>

#include "engine/canvas/Canvas.h"
#include "engine/space/Painter.h"

// Stands in for the graphics card.
struct VertexCounter : engine::Painter {
    const engine::Camera* camera() const override { return nullptr; }
    const glm::mat4& view() const override { return unit; }
    const glm::mat4& projection() const override { return unit; }
    // Assigned, not summed: after several calls it holds the count of the last mesh alone.
    void canvas(const engine::CanvasMesh& mesh, const glm::mat4&) override { vertices = mesh.vertices.size(); }
    void mesh(const engine::Mesh&, std::span<const std::shared_ptr<engine::Material>>, const glm::mat4&,
              std::span<const glm::mat4>) override {}

    glm::mat4 unit{1};
    size_t vertices = 0;
};

// The yardstick, on a screen of the phone's size.
struct DearImGui {
    DearImGui() {
        ImGui::CreateContext();
        ImGuiIO& io = ImGui::GetIO();
        // Without a file name, Dear ImGui neither reads nor writes window settings, so no run
        // affects the next.
        io.IniFilename = nullptr;
        io.DisplaySize = {640, 1136};
        int width = 0, height = 0;
        // Asking for the pixels builds the font atlas, which has to exist before the first
        // NewFrame when no renderer backend provides it.
        io.Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    }
    DearImGui(const DearImGui&) = delete;
    ~DearImGui() { ImGui::DestroyContext(); }

    unsigned char* pixels = nullptr;  // of its font
};
