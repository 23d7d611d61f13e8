/*
 * Slants a mesh with one matrix built from the current settings; x and y go through it, z stays.
 */
#include "framework/ugui/Italic.h"

#include <glm/trigonometric.hpp>

namespace ZORNFW::uGUI {
namespace {

glm::mat2 turn(float degrees) {
    const float angle = glm::radians(degrees), c = std::cos(angle), s = std::sin(angle);
    return {c, s, -s, c};
}

}  // namespace

glm::mat2 Italic::matrix() const {
    const float half = targetAngle / 2;
    // At 60 degrees with italicRight, the stretch leaves level lines at -30 and uprights at 30;
    // Type1 adds 30, so lines are level again and uprights lean at 60.
    const float back = std::array{0.0f, half, -half, 90 - half, half - 90}[size_t(adjust)];
    const float stretch = std::tan(glm::radians(90 - half));
    return turn(back) * glm::mat2(stretch, 0, 0, 1) * turn(italicRight ? -45 : 45) * glm::mat2(widthScale, 0, 0, 1);
}

void Italic::modify(std::vector<engine::CanvasVertex>& mesh) {
    const glm::mat2 matrix = this->matrix();
    for (auto& vertex : mesh) vertex.position = glm::vec3(matrix * glm::vec2(vertex.position), vertex.position.z);
}

}  // namespace ZORNFW::uGUI
