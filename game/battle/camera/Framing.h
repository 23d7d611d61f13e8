#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>
#include <optional>
#include <span>
#include <vector>

namespace Ashgrove::Scenes::Battle {

// Fits the picture of a battle to those who fight: how wide the camera must see, and where the middle of a side is. The
// view says what its models measure, and where its camera is.
class Framing {
public:
    // Of the camera, which looks along z with x to its right.
    struct Pose {
        glm::vec3 position{0};
        glm::quat rotation{1, 0, 0, 0};
    };
    // A unit counts as a ball.
    struct Body {
        glm::vec3 center;
        float radius;
        glm::vec3 eulerAngles{0};  // of the unit, in degrees

        // Of a unit that has no measures of its own.
        static Body at(glm::vec3 position, glm::vec3 eulerAngles = {});
    };
    struct Side {
        std::vector<Body> living;
        std::optional<Body> target;  // the one at which the camera aims
    } party, enemies;

    enum FitTarget { NONE, ENEMY_ALL, PARTY_ALL, ENEMY_TARGET, PARTY_TARGET, BOTH_TARGETS };
    // From bottom to top in degrees, and no more than the limit. Only the width of what is seen counts.
    float fieldOfView(const Pose& camera, FitTarget target, float aspect, float limit) const;

    struct Center {
        glm::vec3 position{0}, eulerAngles{0};
    };
    // For a camera the middle moves towards the end of the side that it sees further from it.
    static Center center(std::span<const Body> side, const Pose* camera = nullptr);
};

}  // namespace Ashgrove::Scenes::Battle
