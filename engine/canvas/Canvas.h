#pragma once

#include <glm/gtc/quaternion.hpp>
#include <memory>
#include <vector>

#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/Hold.h"
#include "engine/space/Renderable.h"
#include "engine/world/Listed.h"

namespace engine {

class Camera;
class CanvasContent;
class Graphic;

// A sheet on which graphics are drawn: those below it in the tree. Nothing is worked out in a frame in which nothing on
// it changed.
//
// A canvas below another is a part of that one, unless it is told to have an order of its own. Then it can lie above or
// below everything else, and changes on one cost the other nothing. A canvas that is disabled hides all below it.
//
// The outermost canvas fills the view of its camera; without a camera it fills the window and lies on top of all that
// cameras see. It is at least as large as the reference size, and larger in one direction if the window's proportions
// differ.
class Canvas : public Renderable {
public:
    static constexpr glm::vec2 referenceSize{640, 1136};

    Canvas();
    ~Canvas() override;

    const Ref<Camera>& camera() const { return camera_; }
    void setCamera(Ref<Camera> camera);
    float planeDistance() const { return planeDistance_; }  // in front of the camera
    void setPlaneDistance(float distance);
    const Canvas& outermost() const { return outer_ ? outer_->outermost() : *this; }
    bool hasOwnOrder() const { return ownOrder_; }
    void setOwnOrder(bool own);
    // Pixels of the screen.
    float pixelsPerUnit() const { return outermost().place_.pixelsPerUnit; }

    // Points of the screen are pixels from the bottom left. The way back ends where the line of sight meets the canvas,
    // or the plane of a node on it.
    glm::vec2 toScreen(glm::vec3 world) const;
    glm::vec3 toWorld(glm::vec2 screen) const;
    glm::vec2 toLocal(glm::vec2 screen, const Node& node) const;

    // The graphics under a point of the screen that stop touches, on all canvases, topmost first.
    static std::vector<Ref<Graphic>> hits(glm::vec2 screen);
    // A graphic that shows, and the pixels of the screen that it takes.
    struct Visible {
        Ref<Graphic> graphic;
        Rect area;
        float alpha;
    };
    // All of them, on all canvases, topmost last.
    static std::vector<Visible> visible();
    // Counts as having come just now, so that the holds of others leave it alone: for what stays from screen to screen.
    void renew() { moment_ = Hold::now(); }
    // Whether it has come too lately for the player to have seen what a tap on it does. Such a tap, like the second of
    // two quick ones, was meant for what lay there before.
    bool isNew() const;
    // Brings the sizes and places on all canvases up to date, which otherwise happens once a frame.
    static void layOut();

    const CanvasMesh& mesh() const { return mesh_; }
    void paint(Painter& painter) override;
    bool isOverlay() const override { return !outermost().camera_; }

protected:
    void created() override;
    void enabled() override { refresh(); }
    void disabled() override { refresh(); }
    void rehung() override { refresh(); }
    void moved() override { placed_ = false; }

private:
    friend class CanvasPart;
    struct Studio;
    struct Place {
        glm::vec2 pixels{0};
        glm::vec3 position{0};
        glm::quat rotation{1, 0, 0, 0};
        float pixelsPerUnit = 1;
        float scale = 1;  // units of the world for one of the canvas
        bool operator==(const Place&) const = default;
    };

    // The canvas that draws what lies on this one.
    Canvas& host() { return outer_ && !ownOrder_ ? outer_->host() : *this; }
    bool isShown() const { return isLive() && (!outer_ || outer_->isShown()); }
    bool draws() const { return (!outer_ || ownOrder_) && isShown(); }
    bool isSeen() const;
    // Those that are seen, as they are drawn.
    static std::vector<Canvas*> inOrder();
    void findOuter();
    void refresh();

    // Something looks different or lies elsewhere; something came, went or changed places in the tree. The same for the
    // canvases inside this one, which its groups and masks also hold for.
    void mark();
    void markTree();
    void markInner(bool tree);
    void fill();
    std::pair<glm::vec3, glm::vec3> sight(glm::vec2 screen) const;

    Ref<Camera> camera_;
    Ref<Canvas> outer_;
    float planeDistance_ = 100;
    Place place_;
    int64_t moment_ = Hold::now();
    double since_;  // on the studio's clock
    bool placed_ = false;
    bool ownOrder_ = false;
    std::unique_ptr<CanvasContent> content_;
    CanvasMesh mesh_;
    Listed<Canvas> listed_{this};
};

}  // namespace engine
