/*
 * Offers free functions for nodes, their places and the materials of their renderers, and for
 * loading bundles by name. Most stand alone and keep no state. Only setMaterials and
 * restoreMaterials belong together: the first returns the copies that the second writes back.
 */
#include "game/common/ui/ObjectUtil.h"

#include "engine/animation/Animator.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/MeshRenderer.h"
#include "framework/ab/Manager.h"

namespace Ashgrove::Utility::ObjectUtil {

void destroyChildren(const Node& node) {
    for (const Ref<Node>& child : node.children()) child->destroy();
}

void destroyChildrenNow(const Node& node) {
    for (const Ref<Node>& child : node.children()) child->destroyNow();
}

// All direct children are compared before any is entered, so a later child of that name wins over
// a grandchild below an earlier one. The node itself isn't compared, and no match gives an empty
// reference.
Ref<Node> findChildNodeByName(const Node& node, std::string_view name) {
    const auto children = node.children();
    for (const Ref<Node>& child : children)
        if (child->name() == name) return child;
    for (const Ref<Node>& child : children)
        if (const Ref<Node> found = findChildNodeByName(*child, name)) return found;
    return {};
}

// Places

namespace {

void setLocalPosition(Node& node, int axis, float value) {
    glm::vec3 position = node.localPosition();
    position[axis] = value;
    node.setLocalPosition(position);
}

}  // namespace

void setLocalPositionX(Node& node, float x) { setLocalPosition(node, 0, x); }
void setLocalPositionY(Node& node, float y) { setLocalPosition(node, 1, y); }
void setLocalPositionZ(Node& node, float z) { setLocalPosition(node, 2, z); }

void setIdentify(Node& node) {
    node.setLocalPosition({0, 0, 0});
    // This quaternion has its w first: w = 1 and the rest 0 means no turn.
    node.setLocalRotation({1, 0, 0, 0});
}

void setParentIdentifyTR(Node& node, const Ref<Node>& parent) {
    node.setParent(parent, false);
    setIdentify(node);
}

void setParentIdentify(Node& node, const Ref<Node>& parent) {
    setParentIdentifyTR(node, parent);
    node.setLocalScale({1, 1, 1});
    // Nodes without a rect have no size or anchored position to reset.
    if (!node.rect()) return;
    node.rect()->setSizeDelta({0, 0});
    node.rect()->setAnchoredPosition({0, 0});
}

glm::vec3 worldToScreenPoint(const engine::Camera& camera, glm::vec3 world) {
    const glm::vec3 point = camera.toScreen(world);
    // The camera's picture may differ in size from the screen. With 960 pixels across for a screen
    // of 1920, an x of 100.3 becomes 200.6 and is cut to 200. The depth isn't scaled.
    const glm::vec2 scale = glm::vec2(engine::screen().size) / camera.pixelSize();
    return {glm::trunc(glm::vec2(point) * scale), point.z};
}

// Looks

void SetupMaterialWithBlendMode(engine::Material& material, BlendMode mode) {
    const bool isSolid = mode == BlendMode::Opaque || mode == BlendMode::Cutout;
    // The shader gets the enum's position, such as 2 for Fade, so the order of BlendMode matters.
    // TransparentZWrite differs from Transparent only in this number and in writing depth.
    material.set("_Mode", float(mode));
    material.set("_SrcBlend", mode == BlendMode::Fade ? 5.0f : 1.0f);
    material.set("_DstBlend", isSolid ? 0.0f : 10.0f);
    material.set("_ZWrite", mode == BlendMode::Transparent ? 0.0f : 1.0f);
    material.queue = mode == BlendMode::Opaque ? -1 : 2470;  // behind solid things, before all that is see-through
}

std::vector<engine::Material> setMaterials(Renderers renderers, BlendMode mode) {
    std::vector<engine::Material> before;
    for (const auto& renderer : renderers)
        for (const auto& material : renderer->materials) {
            // Materials of other shaders are copied too, though they aren't changed, so that
            // restoreMaterials can go by order alone.
            before.push_back(*material);
            if (material->shader() == "standard") SetupMaterialWithBlendMode(*material, mode);
        }
    return before;
}

// Needs the same renderers with the same materials in the same order as setMaterials had. If they
// hold 2 and 1 materials, the third copy goes to the second renderer. Materials beyond the copies
// stay as they are.
void restoreMaterials(Renderers renderers, const std::vector<engine::Material>& before) {
    auto known = before.begin();
    for (const auto& renderer : renderers)
        for (const auto& material : renderer->materials)
            if (known != before.end()) *material = *known++;
}

void setColor(Renderers renderers, const engine::Color& color) {
    for (const auto& renderer : renderers)
        for (const auto& material : renderer->materials)
            material->set("_Color", glm::vec4(color.r, color.g, color.b, color.a));
}

void setFloat(Renderers renderers, const std::string& property, float value) {
    for (const auto& renderer : renderers)
        if (renderer)
            for (const auto& material : renderer->materials) material->set(property, value);
}

bool hasParameter(std::string_view name, const Node& node) {
    const auto animators = node.below<engine::Animator>(true);
    return !animators.empty() && animators.front()->has(name);
}

bool requestIfExist(const std::string& path) {
    const auto data = ZORNFW::Ab::Manager::GetData(path);
    // The result tells whether the name is known, not how the load ends.
    if (data) ZORNFW::Ab::Manager::Load(data, {});
    return bool(data);
}

bool unloadIfNotNull(const std::string& path) {
    // The result depends on the path alone, not on what Unload finds.
    if (!path.empty()) ZORNFW::Ab::Manager::Unload(path);
    return !path.empty();
}

}  // namespace Ashgrove::Utility::ObjectUtil
