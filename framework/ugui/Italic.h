#pragma once

#include <glm/mat2x2.hpp>
#include <glm/vec3.hpp>
#include <string_view>

#include "engine/base/fields.h"
#include "engine/canvas/MeshEffect.h"

namespace ZORNFW::uGUI {

// Slants the text or image on its node: turns it, stretches it to the sides and turns it back.
class Italic : public engine::MeshEffect {
public:
    enum class Adjust { None, Type1, Type2, Type3, Type4 };  // how far it is turned back

    Adjust adjust = Adjust::Type1;
    bool italicRight = true;
    float targetAngle = 60;  // degrees
    float widthScale = 1;
    FIELDS(adjust, italicRight, targetAngle, widthScale)

    // Where a point of what isn't slanted then lies.
    glm::vec3 transform(glm::vec3 point) const { return glm::vec3(matrix() * glm::vec2(point), point.z); }

    void modify(std::vector<engine::CanvasVertex>& mesh) override;

private:
    glm::mat2 matrix() const;
};
constexpr std::string_view valueNames(Italic::Adjust) { return "none, type1, type2, type3, type4"; }

}  // namespace ZORNFW::uGUI
