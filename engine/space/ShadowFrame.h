#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <span>
#include <vector>

namespace engine {

class Camera;
struct Mesh;

struct Ball {
    glm::vec3 middle{0};
    float radius = 0;
};

// A mesh in a few balls: one for each bone that moves it, or for all that none does.
class MeshBalls {
public:
    explicit MeshBalls(const Mesh& mesh);
    // Where they are while it is drawn like this.
    void place(const glm::mat4& world, std::span<const glm::mat4> bones, std::vector<Ball>& balls) const;

private:
    struct Part {
        int bone;  // -1 for none
        Ball ball;
    };
    std::vector<Part> parts_;
};

// What of the world lies in the map of the sun's shadows: whatever casts one, as far as the camera may see that.
//
// Nothing shimmers while the camera and the devils move, since the map goes on by whole pixels, and changes its scale
// only when it must.
class ShadowFrame {
public:
    // The sun shines along its forward axis.
    void fit(const glm::quat& sun, std::span<const Ball> casters, const Camera& camera, int pixels);

    const glm::mat4& view() const { return view_; }
    const glm::mat4& projection() const { return projection_; }
    // From the world to the map's picture, with a little less depth, so that no surface shades itself.
    glm::mat4 toMap() const;
    float pixelSize() const { return pixelSize_; }

private:
    glm::mat4 view_{1}, projection_{1};
    float pixelSize_ = 0;  // in the world
};

}  // namespace engine
