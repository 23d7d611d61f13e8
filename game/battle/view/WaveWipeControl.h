#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/fields.h"
#include "engine/canvas/RawImage.h"
#include "engine/space/Camera.h"
#include "engine/world/ComponentTable.h"

namespace Ashgrove::Scenes::Battle {

class ModelDevil;

// Between two waves a dark band sweeps over the stage, and in it the devil that acted last leaps on as a figure of
// light.
class WaveWipeControl : public engine::Component {
public:
    // Ends when the stage is hidden, and opens again by itself. At once for a devil without a model.
    static engine::Routine cover(const ModelDevil& unit);

    static constexpr int covered = 0, over = 1;
    static constexpr engine::Awaited awaited[] = {{"animator", "entry", covered}, {"animator", "entry", over}};

protected:
    void lateUpdate() override;

private:
    void SetDivilModel(const engine::Ref<engine::Node>& model);
    glm::quat aim() const;

    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::RawImage> picture;
    float renderTexScale = 0.75f, cameraRotSmooth = 3;
    FIELDS(animator, picture, renderTexScale, cameraRotSmooth)

    engine::Ref<engine::Node> model_;
    engine::Ref<engine::Camera> camera_;
};

}  // namespace Ashgrove::Scenes::Battle
