#pragma once

#include "engine/base/fields.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::Prefab {

// Puts templates into a scene when it starts:
//
//     <InstantiatePrefab Prefab="Effects/fire"/>
class InstantiatePrefab : public engine::Component {
public:
    enum class rootType { useRoot, ignoreRoot };

protected:
    void started() override;

private:
    std::string Prefab;                    // their paths, with commas between them
    rootType root = rootType::useRoot;     // or nowhere, where the templates themselves say
    engine::Ref<engine::Node> customRoot;  // none: this node
    bool setActive = true;
    bool resetLocalTransform = true;  // they lie where this node does, or else where they say, seen from the root
    glm::vec3 offsetPosition{0};
    bool randomizePosition = false;  // the same for all of them
    glm::vec2 randomRange{0};        // for each axis
    FIELDS(Prefab, root, customRoot, setActive, resetLocalTransform, offsetPosition, randomizePosition, randomRange)
};
constexpr std::string_view valueNames(InstantiatePrefab::rootType) { return "useRoot, ignoreRoot"; }

}  // namespace Ashgrove::Common::Prefab
