#pragma once

#include "engine/space/clay/Figure.h"

namespace engine::clay {

// One surface of a figure, as triangles.
struct Shell {
    struct Corner {
        glm::vec3 position, normal;
        Color color;
        glm::ivec4 bones{0};
        glm::vec4 weights{0};
    };
    std::vector<Corner> corners;
    std::vector<uint32_t> triangles;  // clockwise from outside
};

// The lumps of a figure, pressed together.
class Clay {
public:
    explicit Clay(const Figure& figure);

    Shell shell(int surface) const;

private:
    // The lumps of each surface, and the balls that they fit into.
    struct Member {
        const Figure::Lump* lump;
        glm::vec3 middle;
        float reach;
    };
    struct Surface {
        std::vector<Member> members;
        float blend, detail;

        // Below 0 inside.
        float distance(glm::vec3 point) const;
        glm::vec3 slope(glm::vec3 point) const;
        // The lumps that matter within a ball.
        Surface near(glm::vec3 middle, float radius) const;
    };

    float distance(glm::vec3 point) const;  // to the nearest surface
    Shell::Corner corner(glm::vec3 point, int surface) const;
    void dropBuried(Shell& shell, int surface) const;

    std::vector<Surface> surfaces_;
};

}  // namespace engine::clay
