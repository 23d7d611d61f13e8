/*
 * Works out one cubic per segment in the constructor, so that GetPoint() only has to pick a
 * segment and evaluate it.
 */
#include "game/common/animation/Spline.h"

namespace Ashgrove::Utility {

Spline::Spline(std::vector<glm::vec2> points) : a(std::move(points)), b(a.size()), c(a.size()), d(a.size()) {
    const int last = int(a.size()) - 1;
    std::vector<float> w(a.size());
    // Forward sweep over c[i-1] + 4c[i] + c[i+1] = 3(a[i+1] - 2a[i] + a[i-1]). c stays 0 at both
    // ends, which makes the spline a natural one.
    for (int i = 1; i < last; ++i) {
        const float m = 4 - w[i - 1];
        c[i] = (3.0f * (a[i + 1] - 2.0f * a[i] + a[i - 1]) - c[i - 1]) / m;
        w[i] = 1 / m;
    }
    for (int i = last - 1; i > 0; --i) c[i] -= w[i] * c[i + 1];
    for (int i = 0; i < last; ++i) {
        d[i] = (c[i + 1] - c[i]) / 3.0f;
        b[i] = a[i + 1] - a[i] - c[i] - d[i];
    }
}

glm::vec2 Spline::GetPoint(float t) const {
    t = std::clamp(t, 0.0f, Length());
    // With 4 points t = 3 gives i = 3 and u = 0, the last point itself.
    const size_t i = size_t(t);
    const float u = t - float(i);
    return ((d[i] * u + c[i]) * u + b[i]) * u + a[i];
}

}  // namespace Ashgrove::Utility
