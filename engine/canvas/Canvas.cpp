/*
 * Fits canvases to the window or to a camera, has them laid out and drawn, and converts points
 * between screen and world. Changes mostly clear the flags treeKnown, laidOut and drawn of a
 * canvas's content, and Studio::run works these off in the layout phase: it refits the outermost
 * canvases, lays out, then draws. Which canvas does the drawing follows from outer_ and ownOrder_,
 * so outer_ must be found again when the tree changes. Hits and visible areas both go by inOrder,
 * hits from its end.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/CanvasPart.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/Graphic.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/Painter.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace engine {

// Keeps all canvases of a world up to date.
struct Canvas::Studio {
    Studio() {
        World::current().join(World::Phase::Layout, [this] { run(); });
    }
    void run();

    int fontsVersion = 0;
    double seen = 0;  // seconds for which the player has had something to see, which isn't so while a frame hangs
};

Canvas::Canvas() : since_(World::current().part<Studio>().seen), content_(std::make_unique<CanvasContent>(*this)) {}

Canvas::~Canvas() = default;

void Canvas::setCamera(Ref<Camera> camera) {
    camera_ = std::move(camera);
    findOuter();
    fill();
}

void Canvas::setPlaneDistance(float distance) {
    planeDistance_ = distance;
    fill();
}

void Canvas::setOwnOrder(bool own) {
    if (own == ownOrder_) return;
    // host() goes by ownOrder_, so the canvas that has drawn this one so far must be marked before
    // the flag flips. Afterwards host() would name another.
    host().markTree();
    ownOrder_ = own;
    content_->treeKnown = false;
    created();
}

void Canvas::created() {
    node().makeRect();
    findOuter();
    for (const Ref<Canvas>& canvas : node().below<Canvas>(true)) canvas->findOuter();
    // What was there before belonged to another canvas, or to none.
    for (const Ref<CanvasPart>& part : node().below<CanvasPart>()) part->findCanvas();
}

void Canvas::findOuter() {
    const Ref<Node> parent = node().parent();
    outer_ = parent ? parent->above<Canvas>() : nullptr;
}

void Canvas::refresh() {
    findOuter();
    // Makes fill set the node again even if it works out the same place as before.
    placed_ = false;
    fill();
    markInner(true);
    for (Canvas* canvas = this; canvas; canvas = canvas->outer_.get()) canvas->host().markTree();
}

void Canvas::mark() {
    content_->drawn = false;
    // Layouts farther out may go by sizes in here, so they all have to run again, while only this
    // canvas needs new vertices.
    for (Canvas* canvas = this; canvas; canvas = canvas->outer_.get()) canvas->content_->laidOut = false;
}

void Canvas::markTree() {
    content_->treeKnown = false;
    mark();
}

void Canvas::markInner(bool tree) {
    for (Canvas* canvas : Listed<Canvas>::all())
        if (canvas->isLive() && canvas->node().isBelow(node())) tree ? canvas->markTree() : canvas->mark();
}

// Each frame

void Canvas::Studio::run() {
    // A frame adds at most 0.1 seconds, however long it hung. The quarter second of isNew thus
    // takes at least three frames.
    seen += std::min(frameTime().unscaledDelta, 0.1f);
    for (Canvas* canvas : Listed<Canvas>::all())
        if (canvas->isLive()) canvas->fill();
    layOut();
    // Fonts change while texts are drawn, when there is no room left for their glyphs.
    Fonts& fonts = Fonts::current();
    // A change of the fonts during a pass spoils texts drawn earlier in it, so they are forgotten
    // and drawn again. If the third pass changes the fonts too, fontsVersion still differs and the
    // next frame starts by forgetting them.
    for (int attempt = 0; attempt < 3; ++attempt) {
        if (fontsVersion != fonts.version()) {
            fontsVersion = fonts.version();
            for (Canvas* canvas : Listed<Canvas>::all()) canvas->content_->forgetTexts();
        }
        for (Canvas* canvas : Listed<Canvas>::all())
            if (canvas->draws() && !canvas->content_->drawn) canvas->content_->draw(canvas->mesh_);
        if (fontsVersion == fonts.version()) break;
    }
}

void Canvas::layOut() {
    // A layout may change what those around its canvas go by.
    for (int attempt = 0; attempt < 3; ++attempt) {
        bool settled = true;
        for (Canvas* canvas : Listed<Canvas>::all()) {
            if (!canvas->draws() || canvas->content_->laidOut) continue;
            canvas->content_->layOut();
            settled = false;
        }
        if (settled) return;
    }
}

// Also as soon as something changes, since others go by its size.
void Canvas::fill() {
    if (outer_) return;
    Place place;
    place.pixels = camera_ ? camera_->pixelSize() : glm::vec2(screen().size);
    if (place.pixels.x <= 0 || place.pixels.y <= 0) return;
    // The smaller ratio lets the whole reference size fit. A window of 1280 by 1704 pixels has
    // ratios 2 and 1.5, so it gets 1.5 pixels per unit and a canvas of about 853 by 1136 units.
    place.pixelsPerUnit = std::min(place.pixels.x / referenceSize.x, place.pixels.y / referenceSize.y);
    const glm::vec2 size = place.pixels / place.pixelsPerUnit;
    if (camera_) {
        place.rotation = camera_->node().rotation();
        place.position = camera_->node().position() + place.rotation * glm::vec3(0, 0, planeDistance_);
        // Half of the height that the camera sees at the canvas's distance: with a field of view
        // of 60 degrees and a distance of 100 it is about 57.7.
        const float halfHeight = camera_->orthographic
                                     ? camera_->halfHeight
                                     : planeDistance_ * std::tan(glm::radians(camera_->fieldOfView) / 2);
        place.scale = 2 * halfHeight / size.y;
    } else {
        place.position = {place.pixels / 2.0f, 0};
        place.scale = place.pixelsPerUnit;
    }
    if (placed_ && place == place_) return;
    place_ = place;
    const Ref<Node> parent = node().parent();
    node().makeRect().setSize(size);
    node().setRotation(place.rotation);
    // The place holds a scale in the world, so the parent's scale is divided out.
    node().setLocalScale(glm::vec3(place.scale) / (parent ? parent->scale() : glm::vec3(1)));
    node().setPosition(place.position);
    node().worldMatrix();  // to hear of the next move
    // moved() clears this flag, so it is set only once the node has been put in its place.
    placed_ = true;
    mark();
}

void Canvas::paint(Painter& painter) {
    if (draws() && painter.camera() == outermost().camera_.get()) painter.canvas(mesh_, node().worldMatrix());
}

// Points

std::pair<glm::vec3, glm::vec3> Canvas::sight(glm::vec2 screen) const {
    const Camera* camera = outermost().camera_.get();
    // Without a camera a unit of the world is a pixel, and the line of sight runs straight along
    // z.
    if (!camera) return {{screen, -1}, {screen, 1}};
    return {camera->toWorld({screen, camera->near}), camera->toWorld({screen, camera->far})};
}

glm::vec2 Canvas::toScreen(glm::vec3 world) const {
    const Camera* camera = outermost().camera_.get();
    return camera ? camera->toScreen(world) : world;
}

glm::vec3 Canvas::toWorld(glm::vec2 screen) const { return node().toWorld({toLocal(screen, node()), 0}); }

glm::vec2 Canvas::toLocal(glm::vec2 screen, const Node& node) const {
    const auto [near, far] = sight(screen);
    return meet(node, near, far);
}

bool Canvas::isSeen() const {
    const Camera* camera = outermost().camera_.get();
    return draws() && (!camera || (camera->isLive() && !camera->target && camera->sees(node())));
}

bool Canvas::isNew() const { return World::current().part<Studio>().seen < outermost().since_ + 0.25; }

std::vector<Canvas*> Canvas::inOrder() {
    std::vector<Canvas*> canvases;
    for (Canvas* canvas : Listed<Canvas>::all())
        if (canvas->isSeen()) canvases.push_back(canvas);
    // By camera, then by their order, then as they were made.
    const auto rank = [](const Canvas* canvas) {
        const Camera* camera = canvas->outermost().camera_.get();
        // Infinity puts canvases without a camera behind all others in the list, and so on top.
        // The stable sort leaves equals in the order of the list.
        return std::pair(camera ? camera->depth : INFINITY, canvas->sortingOrder());
    };
    std::ranges::stable_sort(canvases, std::less<>(), rank);
    return canvases;
}

std::vector<Ref<Graphic>> Canvas::hits(glm::vec2 screen) {
    std::vector<Ref<Graphic>> hits;
    for (const Canvas* canvas : inOrder() | std::views::reverse) {
        // A hold can't shut out canvases from systemOrder up. For the others the moment of the
        // outermost canvas decides, which renew() sets to now.
        if (canvas->sortingOrder() < Hold::systemOrder && Hold::covers(canvas->outermost().moment_)) continue;
        const auto [near, far] = canvas->sight(screen);
        canvas->content_->hit(near, far, hits);
    }
    return hits;
}

std::vector<Canvas::Visible> Canvas::visible() {
    // Areas come from the last drawing, so what is still marked is laid out and drawn here instead
    // of waiting for the frame.
    layOut();
    std::vector<Visible> all;
    for (Canvas* canvas : inOrder()) {
        if (!canvas->content_->drawn) canvas->content_->draw(canvas->mesh_);
        for (Visible& one : canvas->content_->visible()) {
            const auto pixel = [&](glm::vec2 point) {
                return glm::clamp(canvas->toScreen(canvas->node().toWorld({point, 0})), {}, glm::vec2(screen().size));
            };
            one.area = {pixel(one.area.min), pixel(one.area.max)};
            all.push_back(std::move(one));
        }
    }
    return all;
}

}  // namespace engine
