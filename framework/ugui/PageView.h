#pragma once

#include <array>
#include <functional>
#include <string>

#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"

namespace ZORNFW::uGUI {

// Pages in a ring, of which one is seen. A flick, or Play, turns to the next: it slides in on a second node, while the
// old one slides out and becomes the spare.
class PageView : public engine::Component, public engine::DragHandler {
public:
    enum class Direction { Horizontal, Vertical };

    std::string pageTemplate;
    Direction direction = Direction::Horizontal;
    engine::Ref<engine::Node> viewport, contentRoot;
    float scrollDistance = 100;  // pixels that a flick must be longer than
    float scrollSpeed = 0.3f;    // the part of the way that is left, covered in a 60th of a second
    FIELDS(pageTemplate, direction, viewport, contentRoot, scrollDistance, scrollSpeed)

    std::function<void(int slot, const engine::Ref<engine::Node>& node)> onStart;
    // This page is the current one now and will be seen on this node.
    std::function<void(int page, const engine::Ref<engine::Node>& node)> onChange;

    void Setup(int count);
    void Setup(int count, const std::string& pageTemplate);
    void Setup(int count, const std::array<engine::Ref<engine::Node>, 2>& nodes);
    // Turns to the next or the previous page, unless a page is turning.
    void Play(bool forward);

    void dragBegin(engine::PointerEvent& event) override;
    void drag(engine::PointerEvent&) override {}
    void dragEnd(engine::PointerEvent& event) override;

protected:
    void update() override;

private:
    struct Slot {
        engine::Ref<engine::Node> node;
        glm::vec2 moveTo{0};
    };
    glm::vec2 pitch() const;

    std::array<Slot, 2> contents_;
    int active_ = 0;  // the slot with the current page
    int current_ = 0;
    int count_ = 0;
    bool moving_ = false;
    bool down_ = false;
    glm::vec2 downPos_{0};
    double time_ = 0;  // of the drag's start
};

constexpr std::string_view valueNames(PageView::Direction) { return "horizontal, vertical"; }

}  // namespace ZORNFW::uGUI
