#pragma once

#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace Ashgrove::Scenes::Battle {

// Lets a devil crumble to dust, or come together again. On the outermost node of the light around it.
class EffectDeathResurrect : public engine::Component {
public:
    // Takes a devil's surfaces over, and gives them back.
    void SetMaterials(std::vector<engine::Ref<engine::MeshRenderer>> renderers);
    void UpdateMaterial(float progress);  // from 0 to 1
    void RestoreMaterials();

    float duration = 0;  // seconds
    FIELDS(duration, alphaCurve, colorCurve, dust)

private:
    using Materials = std::vector<std::shared_ptr<engine::Material>>;

    engine::Curve alphaCurve;            // how much is left of the devil
    engine::Curve colorCurve{{{0, 0}}};  // how much it shines
    engine::Color dust{1, 0.55f, 0.2f};
    std::vector<std::pair<engine::Ref<engine::MeshRenderer>, Materials>> prevMaterials_;
};

}  // namespace Ashgrove::Scenes::Battle
