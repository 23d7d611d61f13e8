#pragma once

#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/Node.h"

namespace Ashgrove::Utility::ShaderSet {

struct MaterialSet {
    std::vector<std::shared_ptr<engine::Material>> materials;

    // How much of the light of their surroundings they take.
    void setLightProbeScale(float scale) const {
        for (const auto& material : materials) material->set("_GIDiffuseScale", scale);
    }
};

// The first material of each renderer below the node, if it has this shader.
inline MaterialSet findMaterialsByShaderName(const engine::Node& node, std::string_view shader) {
    MaterialSet found;
    for (const auto& renderer : node.below<engine::MeshRenderer>())
        if (const auto& own = renderer->materials; !own.empty() && own.front() && own.front()->shader() == shader)
            found.materials.push_back(own.front());
    return found;
}

}  // namespace Ashgrove::Utility::ShaderSet
