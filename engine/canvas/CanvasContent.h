#pragma once

#include <glm/mat4x4.hpp>
#include <optional>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/canvas/Canvas.h"

namespace engine {

class CanvasGroup;
class CanvasPart;
class Graphic;
class LayoutPart;
class Node;

// Where the line through two points meets the plane in which a node lies, in the node's space.
glm::vec2 meet(const Node& node, glm::vec3 near, glm::vec3 far);

// What lies on one canvas, in the order in which it is drawn. Each graphic has a stretch of the canvas's vertices and
// an area in which it is known to lie in the right order. While those that change keep within both, only they are
// written.
class CanvasContent {
public:
    explicit CanvasContent(Canvas& canvas) : canvas_(canvas) {}

    bool treeKnown = false, laidOut = false, drawn = false;

    void layOut();
    void draw(CanvasMesh& mesh);
    // Has all texts drawn anew, since the fonts changed.
    void forgetTexts();
    // Adds the graphics that the line through two points meets, topmost first.
    void hit(glm::vec3 near, glm::vec3 far, std::vector<Ref<Graphic>>& hits);
    // What shows since the last drawing, with its area on the canvas.
    std::vector<Canvas::Visible> visible() const;

private:
    // What holds for everything below a node: a group or a mask, and those around it.
    struct Context {
        int outer = -1;
        CanvasGroup* group = nullptr;
        CanvasPart* rectMask = nullptr;
        Graphic* shape = nullptr;
        // Worked out for each drawing
        float alpha = 1;
        std::optional<Rect> clip = {};
        int maskDepth = 0;
        bool hasChanged = true;
    };
    struct Item {
        Graphic* graphic;
        int context;
        CanvasBatch::Mask mask;
        // Worked out when the graphic or its context has changed
        uint32_t version = 0;  // the graphic's, then
        bool hasChanged = true;
        glm::mat4 matrix{1};  // from the graphic's space to the canvas's
        Rect area = {};
        int vertexCount = 0;  // none while it can't be seen
        // Its place in the canvas's mesh
        int batch = -1, firstVertex = 0, vertexRoom = 0;
        Rect room = {};
    };
    // The pixels of the screen, as a canvas sees them.
    struct PixelGrid {
        static PixelGrid of(const Canvas& canvas);
        glm::vec2 round(glm::vec2 point) const;
        bool operator==(const PixelGrid&) const = default;

        float pixelsPerUnit = 0;
        glm::vec2 origin{0};
    };

    void knowTree();
    void collect(Node& node, int context);
    int enter(Context context);
    void weigh();
    void place(Item& item);
    bool settle(Item& item);
    CanvasBatch batchFor(const Item& item) const;
    bool keepsItsPlace(const Item& item, const CanvasMesh& mesh) const;
    void arrange(CanvasMesh& mesh, bool leavesRoom);
    void write(const Item& item, CanvasMesh& mesh) const;
    int findBatch(std::vector<CanvasBatch>& batches, CanvasBatch wanted, const Rect& area);
    bool isHit(const Item& item, glm::vec3 near, glm::vec3 far) const;

    Canvas& canvas_;
    std::vector<Context> contexts_;
    std::vector<Item> items_;
    std::vector<LayoutPart*> layouts_;
    std::vector<Rect> covered_;  // by each batch
    bool isArranged_ = false;
    glm::mat4 toCanvas_{0};  // from the world, at the last drawing
    PixelGrid grid_;
};

}  // namespace engine
