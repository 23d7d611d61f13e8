#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/space/Material.h"
#include "engine/world/Node.h"

// The light on the stages where devils are summoned, fused and grown.
namespace Ashgrove::Game::Devil {

// How strongly a model's rim shines, and how much it takes of the light around it.
void lightModel(engine::Node& model, float rimScale, float giDiffuseScale);

// What glows by itself behind a devil, and is dimmed for the show.
class Backdrop {
public:
    // The meshes below the node get materials of their own, so that the template's stay as they are.
    void adopt(engine::Node& meshes);
    // 1 is as bright as they were.
    void setBrightness(float brightness);

private:
    std::vector<std::pair<std::shared_ptr<engine::Material>, float>> selfIlluminations_;
};

}  // namespace Ashgrove::Game::Devil
