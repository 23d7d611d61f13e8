#pragma once

#include <glm/vec2.hpp>
#include <vector>

namespace Ashgrove::Utility {

// A smooth way through points of the plane: a natural cubic spline with one second, so to speak, from each to the next.
class Spline {
public:
    explicit Spline(std::vector<glm::vec2> points);

    float Length() const { return float(a.size()) - 1; }
    // From 0, the first point, to Length, the last one.
    glm::vec2 GetPoint(float t) const;

private:
    std::vector<glm::vec2> a, b, c, d;  // each part is a + b u + c u² + d u³
};

}  // namespace Ashgrove::Utility
