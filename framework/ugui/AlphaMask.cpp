/*
 * Replaces materials below an item by faded copies, one for each original, and gives those copies
 * the matrix that leads from the world into the mask.
 */
#include "framework/ugui/AlphaMask.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/assets/Resources.h"
#include "engine/canvas/Graphic.h"
#include "engine/space/Material.h"
#include "engine/world/Node.h"

namespace ZORNFW::uGUI {

using engine::Material;

void AlphaMask::Apply(const engine::Node& item) {
    for (const auto& graphic : item.below<engine::Graphic>(true))
        if (const auto faded = find(graphic->material()).faded) graphic->setMaterial(faded);
    moved();
}

const AlphaMask::Masked& AlphaMask::find(const std::shared_ptr<Material>& material) {
    // Matching the copy as well lets Apply() run again over graphics that are already faded.
    for (const Masked& known : matList)
        if (known.original == material || known.faded == material) return known;
    const std::string twin = "Hidden/" + material->shader();
    // Remembered without a copy, so the shader is looked up once for this material.
    if (!engine::Resources::read("shaders/" + twin + ".glsl")) return matList.emplace_back(material, nullptr);
    const auto faded = std::make_shared<Material>(*material);
    faded->setShader(twin);
    faded->set("_AlphaTex", texture);
    return matList.emplace_back(material, faded);
}

// Tells the shader where in the mask a place of the world lies.
void AlphaMask::moved() {
    const engine::Rect rect = node().makeRect().rect();
    if (rect.size().x <= 0 || rect.size().y <= 0) return;
    const glm::vec2 scale = 1.0f / rect.size();
    // The shift comes first: with min (-50, -100) and size (100, 200), the point (0, 100) becomes
    // (0.5, 1).
    const glm::mat4 toShare = glm::translate(glm::scale(glm::mat4(1), {scale, 1}), {-rect.min, 0});
    const glm::mat4 place = toShare * glm::inverse(node().worldMatrix());
    for (const Masked& one : matList)
        if (one.faded) one.faded->set("_AlphaPlace", place);
}

void AlphaMaskItem::Apply() {
    if (alphaMask_) alphaMask_->Apply(node());
}

void AlphaMaskItem::started() {
    // A mask set beforehand is kept.
    if (!alphaMask_) alphaMask_ = node().above<AlphaMask>();
    Apply();
}

}  // namespace ZORNFW::uGUI
