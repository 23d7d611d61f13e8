#pragma once

#include "engine/base/fields.h"
#include "engine/space/Collider.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/Node.h"

namespace Ashgrove::Scenes::Battle {

// Takes the things of a stage out of the picture while the camera is about to run into them. On the camera.
class BattleLocator : public engine::Component {
protected:
    void lateUpdate() override {
        for (const engine::Collider* box : engine::Listed<engine::Collider>::all()) {
            const auto shown = box->node().get<engine::MeshRenderer>();
            if (!shown) continue;
            const glm::vec3 eye = box->node().toLocal(node().position());
            const glm::vec3 nearest = glm::clamp(eye, box->center - box->size / 2.0f, box->center + box->size / 2.0f);
            shown->setEnabled(glm::distance(box->node().toWorld(nearest), node().position()) > radius);
        }
    }

private:
    float radius = 0.5f;
    FIELDS(radius)
};

}  // namespace Ashgrove::Scenes::Battle
