/*
 * Taps at random places and passes each tap on as a click: to the foremost node hit, then up
 * through its parents until a live component takes it. update sets the pace in real time and calls
 * Play, which also works by itself.
 */
#include "framework/ugui/MonkeyTest.h"

#include "engine/base/Random.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/device/Screen.h"
#include "engine/world/PointerEvent.h"
#include "engine/world/World.h"

namespace ZORNFW::uGUI {
namespace {

// Whether anything on the node has taken it.
bool takesClick(const engine::Node& node, engine::PointerEvent& event) {
    for (const auto& component : node.components())
        if (auto* handler = dynamic_cast<engine::ClickHandler*>(component.get()); handler && component->isLive()) {
            handler->pointerClick(event);
            return true;
        }
    return false;
}

}  // namespace

void MonkeyTest::Setup(bool isPlay, float span) {
    Instance()->isPlay_ = isPlay;
    Instance()->span_ = span;
}

void MonkeyTest::Play(int x, int y) {
    engine::PointerEvent event{.position = {x, y}, .start = {x, y}};
    if (const auto hits = engine::Canvas::hits(event.position); !hits.empty()) event.hit = &hits.front()->node();
    for (auto node = event.hit; node && !takesClick(*node, event);) node = node->parent();
    Instance()->onClick(x, y);
}

void MonkeyTest::started() { timer_ = engine::frameTime().unscaledTime; }

void MonkeyTest::update() {
    const double now = engine::frameTime().unscaledTime;
    if (!isPlay_ || now - timer_ < span_) return;
    // Counted from now, not from when the tap was due: after a frame of 1 second, a span of 0.2
    // gives one tap, not five.
    timer_ = now;
    const glm::ivec2 size = engine::screen().size;
    // Drawn in a statement of its own, because the order in which arguments are evaluated isn't
    // fixed.
    const int x = engine::random().range(0, size.x);
    Play(x, engine::random().range(0, size.y));
}

}  // namespace ZORNFW::uGUI
