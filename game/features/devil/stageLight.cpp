/*
 * Sets how models take the light and how strongly a backdrop glows. lightModel writes into the
 * materials that the model already has, while Backdrop swaps in copies and keeps each with its
 * first brightness.
 */
#include "game/features/devil/stageLight.h"

#include "engine/space/MeshRenderer.h"

namespace Ashgrove::Game::Devil {

void lightModel(engine::Node& model, float rimScale, float giDiffuseScale) {
    for (const auto& renderer : model.below<engine::MeshRenderer>(true))
        for (const auto& material : renderer->materials) {
            if (!material) continue;
            material->set("_RimEffectScale", rimScale);
            material->set("_GIDiffuseScale", giDiffuseScale);
        }
}

// The meshes get materials of their own, so that the template's stay as they are.
void Backdrop::adopt() {
    for (const auto& mesh : meshes_->below<engine::MeshRenderer>(true))
        for (auto& material : mesh->materials) {
            if (!material) continue;
            material = std::make_shared<engine::Material>(*material);
            selfIlluminations_.emplace_back(material, material->get("_SelfIllumination", 1.0f));
        }
}

void Backdrop::setBrightness(float brightness) {
    // Waits for the first use, because the field behind meshes_ may not be filled yet when the
    // Backdrop is constructed.
    if (selfIlluminations_.empty()) adopt();
    // Scales the first value and not the current one, so calls don't add up: 0.5 twice gives half,
    // not a quarter.
    for (const auto& [material, own] : selfIlluminations_) material->set("_SelfIllumination", own * brightness);
}

}  // namespace Ashgrove::Game::Devil
