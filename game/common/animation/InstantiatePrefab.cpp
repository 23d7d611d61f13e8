/*
 * Creates each listed template when the component starts, and places it by this node, the chosen
 * root and one shared offset.
 */
#include "game/common/animation/InstantiatePrefab.h"

#include "engine/base/Random.h"
#include "engine/base/numbers.h"
#include "engine/templates/Template.h"

namespace Ashgrove::Common::Prefab {

void InstantiatePrefab::started() {
    glm::vec3 offset = offsetPosition;
    if (randomizePosition)
        for (int axis = 0; axis < 3; ++axis) offset[axis] += engine::random().range(randomRange.x, randomRange.y);
    const engine::Ref<engine::Node> parent = customRoot ? customRoot : &node();
    for (const std::string_view path : engine::split(Prefab, ',')) {
        if (path.empty()) continue;
        const auto found = engine::Template::find(std::string(path));
        // Templates listed before the missing one have been made by then.
        if (!found) throw std::runtime_error("there is no template " + std::string(path));
        const auto made = found->create(root == rootType::useRoot ? parent : nullptr);
        made->setActive(setActive);
        // These keep the place that their template gives them, without the offset.
        if (root == rootType::ignoreRoot) continue;
        if (resetLocalTransform) {
            // Not relative to the parent, so it lies at this node even under a customRoot
            // elsewhere.
            made->setPosition(node().position() + offset);
            made->setRotation(node().rotation());
        } else {
            made->setLocalPosition(made->localPosition() + offset);
        }
    }
}

}  // namespace Ashgrove::Common::Prefab
