/*
 * Swaps the materials of a devil for crumbling copies, drives these by two curves, and puts the
 * old ones back. SetMaterials comes first, since the other two work on the list it fills.
 */
#include "game/battle/view/EffectDeathResurrect.h"

#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Scenes::Battle {

void EffectDeathResurrect::SetMaterials(std::vector<engine::Ref<engine::MeshRenderer>> renderers) {
    for (const auto& renderer : renderers) {
        // Remembered before the swap. A second call without a restore between would remember the
        // copies as well and put those back last.
        prevMaterials_.emplace_back(renderer, renderer->materials);
        for (auto& material : renderer->materials) {
            // A copy, because others may share the material and must not crumble too.
            material = std::make_shared<engine::Material>(*material);
            material->setShader("crumble");
            material->set("_DustColor", glm::vec4(dust.r, dust.g, dust.b, 1));
        }
    }
}

void EffectDeathResurrect::UpdateMaterial(float progress) {
    const float left = alphaCurve.at(progress);
    for (const auto& [renderer, own] : prevMaterials_) {
        Utility::ObjectUtil::setFloat({&renderer, 1}, "_Fade", 1 - left);
        Utility::ObjectUtil::setFloat({&renderer, 1}, "_BloomStrength", colorCurve.at(progress));
    }
}

void EffectDeathResurrect::RestoreMaterials() {
    // Emptying the list makes a second call harmless; a renderer that is gone by now is skipped.
    for (auto& [renderer, own] : std::exchange(prevMaterials_, {}))
        if (renderer) renderer->materials = std::move(own);
}

}  // namespace Ashgrove::Scenes::Battle
