#pragma once

#include <string>
#include <string_view>

namespace engine {

// Something whose movements are known by name, as those of a 3D model are. An animator on the same node or above it
// says which one is seen, and how far it is.
class Motions {
public:
    virtual ~Motions() = default;

    // In seconds; none is below 0.
    virtual float motionLength(std::string_view motion) const = 0;
    // Takes the pose that a movement has at this time. With a share below 1 it is mixed with the pose that is held now.
    virtual void pose(std::string_view motion, float time, float share) = 0;
};

}  // namespace engine
