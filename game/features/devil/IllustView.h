#pragma once

#include <optional>

#include "engine/base/fields.h"
#include "engine/world/Node.h"

namespace Ashgrove::Game::Devil {

// Moves a devil's picture in its frame to where it looks best: <picture><IllustView ilstTrsName="download"/></picture>
class IllustView : public engine::Component {
public:
    // By the picture's name. One that no list speaks of stays where the template has it.
    void Setup(const std::string& name);
    void Setup(int id);  // of a kind

private:
    std::string ilstTrsName;  // the list of places
    FIELDS(ilstTrsName)

    struct Frame {
        glm::vec2 position;
        glm::vec3 scale;
        glm::quat rotation;
    };
    std::optional<Frame> frame_;  // the template's
};

}  // namespace Ashgrove::Game::Devil
