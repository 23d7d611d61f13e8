#pragma once

#include <glm/vec3.hpp>
#include <span>
#include <string>
#include <string_view>

#include "engine/space/Material.h"
#include "engine/world/Node.h"

namespace engine {
class Camera;
struct Color;
class MeshRenderer;
}  // namespace engine

// What screens do with things in the tree again and again.
namespace Ashgrove::Utility::ObjectUtil {

using engine::Node;
using engine::Ref;

// The tree

// A component goes with its node.
template <class T>
void destroyObject(Ref<T>& object) {
    if constexpr (std::is_same_v<T, Node>) {
        if (object) object->destroy();
    } else if (object) {
        object->node().destroy();
    }
    object = {};
}
// A message that nobody waits for any more.
template <class Request>
void destroyRequest(std::shared_ptr<Request>& request) {
    if (request) request->Exit();
    request = {};
}
// At the end of the frame, or at once.
void destroyChildren(const Node& node);
void destroyChildrenNow(const Node& node);

// A child of that name, or else the first that is found in this way below each child in turn.
Ref<Node> findChildNodeByName(const Node& node, std::string_view name);

// Places

void setLocalPositionX(Node& node, float x);
void setLocalPositionY(Node& node, float y);
void setLocalPositionZ(Node& node, float z);
// In the middle of its parent, and not turned.
void setIdentify(Node& node);
// The same below a new parent. The first also makes it as large as what lies there: unscaled, and on a canvas it fills
// the parent.
void setParentIdentify(Node& node, const Ref<Node>& parent);
void setParentIdentifyTR(Node& node, const Ref<Node>& parent);

// Its particles grow with it.
inline void setParticleSystemScale(Node& node, float factor) { node.setLocalScale(node.localScale() * factor); }

// Whole pixels of the screen, and the distance from the camera.
glm::vec3 worldToScreenPoint(const engine::Camera& camera, glm::vec3 world);

// Looks

enum class BlendMode { Opaque, Cutout, Fade, Transparent, TransparentZWrite };
void SetupMaterialWithBlendMode(engine::Material& material, BlendMode mode);

// For figures that fade: has them drawn in another way, and gives back what their materials were. Those with a shader
// of their own stay as they are.
using Renderers = std::span<const Ref<engine::MeshRenderer>>;
std::vector<engine::Material> setMaterials(Renderers renderers, BlendMode mode);
void restoreMaterials(Renderers renderers, const std::vector<engine::Material>& before);
void setColor(Renderers renderers, const engine::Color& color);
// A number of their shaders, such as "_RimEffectScale": content/shaders/standard.glsl and dissolve.glsl say which there
// are.
void setFloat(Renderers renderers, const std::string& property, float value);

// Whether the first animator on the node or below it knows this trigger or value.
bool hasParameter(std::string_view name, const Node& node);

// Loads a bundle; false when there is none of that name.
bool requestIfExist(const std::string& path);
// Lets go of one; false for no name.
bool unloadIfNotNull(const std::string& path);

}  // namespace Ashgrove::Utility::ObjectUtil
