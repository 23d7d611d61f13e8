#pragma once

#include <span>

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
    std::vector<uint32_t> coarse;     // fewer of them, for when the figure is small in the picture
};

// Fewer triangles between the same corners. What is seen of the shell changes by no more than the slack, which each
// corner has its own of, in metres. The bones are where they stand at rest.
std::vector<uint32_t> thinned(const Shell& shell, std::span<const float> slack, std::span<const glm::vec3> bones);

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

    float distance(glm::vec3 point, int except = -1) const;  // to the nearest surface
    Shell::Corner corner(glm::vec3 point, int surface) const;
    void dropUnseen(Shell& shell, int surface) const;

    std::vector<Surface> surfaces_;
    std::vector<glm::vec3> bones_;
};

}  // namespace engine::clay
