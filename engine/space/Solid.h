#pragma once

#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/fields.h"
#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"

namespace engine {

// Something built, with straight edges, that stands on its node: a house, a pillar, a sign, a floor.
//
//     <solid extent="1.2,3,0.8" tile="0.6" material="unlit; _MainTex facade" copies="12" ring="4" uneven="0.3"/>
class Solid : public MeshRenderer {
public:
    enum class Shape { Box, Column, Floor } shape = Shape::Box;
    friend constexpr std::string_view valueNames(Shape) { return "box, column, floor"; }
    glm::vec3 extent{1};
    int sides = 8;    // of a column
    float taper = 1;  // its width at the top, as a share of that at the bottom

    std::shared_ptr<Material> material;
    glm::vec2 tile{0};  // how wide and high the material's picture is; without, each face has it once
    Color color, top;   // at the bottom and at the top; faces to the left and right are darker

    // Several in a circle of this radius, their faces to its middle, each up to this share lower than the extent says.
    int copies = 1;
    float ring = 0, uneven = 0;
    FIELDS(shape, extent, sides, taper, material, tile, color, top, copies, ring, uneven)

protected:
    void created() override;

private:
    void build(Mesh& mesh, float height) const;
};

}  // namespace engine
