#pragma once

#include <optional>
#include <vector>

#include "engine/CanvasMesh.h"
#include "engine/Renderable.h"

namespace engine {

class Camera;
class Graphic;

// A sheet on which graphics are drawn: the one above them in the tree. A canvas below another has a sorting order of
// its own, and lies where its node does.
//
// The outermost canvas fills the view of its camera, or without one the window, on top of all that cameras see. It is
// at least as large as the reference size; what the window has beyond those proportions it has too.
class Canvas : public Renderable {
public:
    const Ref<Camera>& camera() const { return camera_; }
    void setCamera(Ref<Camera> camera);
    float planeDistance() const { return planeDistance_; }  // in front of the camera
    void setPlaneDistance(float distance);
    void setReferenceSize(glm::vec2 size);
    Ref<Canvas> outermost() const;
    float pixelsPerUnit() const;

    // Points of the screen are pixels from the bottom left; in the world they lie on the canvas.
    glm::vec2 toScreen(glm::vec3 world) const;
    glm::vec3 toWorld(glm::vec2 screen) const;
    // In the space of a node on this canvas.
    glm::vec2 toLocal(glm::vec2 screen, const Node& node) const;

    // The graphics under a point of the screen that stop touches, on all canvases, topmost first.
    static std::vector<Ref<Graphic>> hits(glm::vec2 screen);
    // Brings sizes and places on all canvases up to date, which otherwise happens once a frame.
    static void layOut();

    const CanvasMesh& mesh() const { return mesh_; }
    void paint(Painter& painter) override;

private:
    Ref<Camera> camera_;
    float planeDistance_ = 100;
    glm::vec2 referenceSize_{640, 1136};
    CanvasMesh mesh_;
};

}  // namespace engine
