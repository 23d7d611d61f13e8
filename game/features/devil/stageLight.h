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

// All that glows by itself below a stage's node, behind a devil, and is dimmed for the show.
class Backdrop {
public:
    explicit Backdrop(const engine::Ref<engine::Node>& meshes) : meshes_(meshes) {}

    // 1 is as bright as it was at first.
    void setBrightness(float brightness);

private:
    void adopt();

    const engine::Ref<engine::Node>& meshes_;  // the stage's own field, which its template fills
    std::vector<std::pair<std::shared_ptr<engine::Material>, float>> selfIlluminations_;
};

}  // namespace Ashgrove::Game::Devil
