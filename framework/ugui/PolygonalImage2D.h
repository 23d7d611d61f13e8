#pragma once

#include "engine/canvas/Image.h"

namespace ZORNFW::uGUI {

// Shows and feels only what lies within a polygon of its picture.
class PolygonalImage2D : public engine::Image {
public:
    // One after the other around it, from the pivot. All must be seen from the first one.
    const std::vector<glm::vec2>& points() const { return points_; }
    void setPoints(std::vector<glm::vec2> points);
    // The corners of the whole rectangle, or a little within them.
    void resetPoints() { setPoints(corners(0)); }
    void resetPointsSmaller() { setPoints(corners(0.05f)); }

    bool isHit(glm::vec2 point) const override;

protected:
    void created() override;
    void buildMesh(std::vector<engine::CanvasVertex>& mesh) override;

private:
    std::vector<glm::vec2> corners(float inwards) const;

    std::vector<glm::vec2> points_;
};

}  // namespace ZORNFW::uGUI
