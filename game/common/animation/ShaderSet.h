#pragma once

#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace Ashgrove::Utility::ShaderSet {

struct MaterialSet {
    std::vector<std::shared_ptr<engine::Material>> materials;

    // How bright they are, since no other light falls on them.
    void setLightProbeScale(float scale) const {
        for (const auto& material : materials) material->set("_SelfIllumination", scale);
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

// What a stage is built of, by the name of its template.
inline MaterialSet findStageMaterials(std::string_view stage) {
    const auto root = engine::World::current().findByName(stage);
    return root ? findMaterialsByShaderName(*root, "unlit") : MaterialSet();
}

}  // namespace Ashgrove::Utility::ShaderSet
