/*
 * Finds the canvas that a part belongs to and passes the part's changes on to it, also for its
 * inner canvases where the role reaches them.
 */
#include "engine/canvas/CanvasPart.h"

#include "engine/canvas/Canvas.h"
#include "engine/world/Node.h"

namespace engine {

void CanvasPart::findCanvas() {
    const Ref<Canvas> nearest = node().above<Canvas>(), canvas = nearest ? &nearest->host() : nullptr;
    // Marks the old canvas while canvas_ still points to it, or it would not learn that the part
    // has left.
    if (canvas != canvas_) markTree();
    canvas_ = canvas;
    markTree();
}

void CanvasPart::disabled() { markTree(); }

void CanvasPart::markTree() {
    if (!canvas_) return;
    canvas_->markTree();
    if (reachesInner()) canvas_->markInner(true);
}

void CanvasPart::markCanvas() {
    if (!canvas_ || !isLive()) return;
    canvas_->mark();
    if (reachesInner()) canvas_->markInner(false);
}

}  // namespace engine
