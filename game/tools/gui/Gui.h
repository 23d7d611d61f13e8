#pragma once

#include <imgui.h>

#include <deque>

#include "engine/canvas/Graphic.h"
#include "engine/device/Input.h"
#include "engine/world/PointerEvent.h"
#include "game/common/words.h"

namespace Ashgrove::Tools {

// Dear ImGui over everything else. It lies on a canvas, so its windows are measured in the units of a screen of
// 640 by 1136 on every phone, and keep the touches on them from the game.
class Gui : public engine::Graphic,
            public engine::PressHandler,
            public engine::DragHandler,
            public engine::WheelHandler {
public:
    // Has windows drawn in each frame in which their owner is live.
    static void show(Ref<engine::Component> owner, std::function<void()> draw);

    ~Gui() override;
    bool isHit(glm::vec2 point) const override;
    void pointerDown(engine::PointerEvent& event) override;
    void pointerUp(engine::PointerEvent&) override { presses_.push_back(false); }
    void drag(engine::PointerEvent& event) override { point(event); }
    void wheel(engine::PointerEvent& event) override;

protected:
    void destroyed() override;
    void lateUpdate() override;
    void buildMesh(std::vector<engine::CanvasVertex>& mesh) override { mesh = triangles_; }
    Picture picture() const override { return glyphs_; }

private:
    void start();
    void point(const engine::PointerEvent& event);
    void takeTriangles();

    std::vector<std::pair<Ref<engine::Component>, std::function<void()>>> drawers_;
    ImGuiContext* context_ = nullptr;  // made with the first window
    std::shared_ptr<engine::Texture> glyphs_;
    std::vector<engine::CanvasVertex> triangles_;
    std::vector<engine::Rect> windows_;
    std::deque<bool> presses_;  // one a frame, so that a quick tap isn't lost
    bool wasTyping_ = false;
    int hearingKeys_ = 0, hearingText_ = 0;
};

}  // namespace Ashgrove::Tools
