#pragma once

#include <glm/mat4x4.hpp>
#include <optional>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/canvas/CanvasMesh.h"

namespace engine {

class Canvas;
class CanvasGroup;
class CanvasPart;
class Graphic;
class LayoutPart;
class Node;

// Where the line through two points meets the plane in which a node lies, in the node's space.
glm::vec2 meet(const Node& node, glm::vec3 near, glm::vec3 far);

// What lies on one canvas, in the order in which it is drawn.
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
    };
    struct Item {
        Graphic* graphic;
        int context;
        CanvasBatch::Mask mask;
        // Worked out for each drawing
        glm::mat4 matrix{1};  // from the graphic's space to the canvas's
        int batch = -1;
    };
    class PixelGrid;

    void knowTree();
    void collect(Node& node, int context);
    int enter(Context context);
    void weigh(const glm::mat4& toCanvas);
    void settle(Item& item, const PixelGrid& grid);
    int findBatch(std::vector<CanvasBatch>& batches, CanvasBatch wanted, const Rect& area);
    bool isHit(const Item& item, glm::vec3 near, glm::vec3 far) const;

    Canvas& canvas_;
    std::vector<Context> contexts_;
    std::vector<Item> items_;
    std::vector<LayoutPart*> layouts_;
    std::vector<Rect> covered_;  // by each batch
};

}  // namespace engine
