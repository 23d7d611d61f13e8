#pragma once

#include "engine/space/Camera.h"
#include "game/common/connect/Files.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Home {

// The party on its stage. The camera visits one devil after the other, and then shows them all.
class ModelView : public engine::Component {
public:
    // By the names of their pictures. One that has no model leaves its place empty.
    void Setup(std::vector<std::string> devils);

protected:
    void update() override;

private:
    Routine bring(std::string name, size_t place);
    Routine tour();
    void approach(Node& devil);
    void resetCamera();
    void frameAll();

    std::vector<Ref<Node>> pos;
    glm::vec2 rotYRange{0};  // all ranges are from, to
    Ref<engine::Camera> model_camera;
    Ref<engine::Animator> rig;       // moves what the camera hangs under
    float cameraChangeInterval = 4;  // seconds
    glm::vec2 cameraChangeOffsetX{0}, cameraChangeOffsetY{0}, cameraChangeOffsetZ{0}, cameraChangeFOV{0};
    float cameraGroundY = 0.02f;
    float cameraUpdatePercent = 0.02f;  // of what is left of a turn, in each frame
    float rimLightParam = 1, giDiffuseScaleParam = 1;
    FIELDS(pos, rotYRange, model_camera, rig, cameraChangeInterval, cameraChangeOffsetX, cameraChangeOffsetY,
           cameraChangeOffsetZ, cameraChangeFOV, cameraGroundY, cameraUpdatePercent, rimLightParam, giDiffuseScaleParam)

    std::vector<Ref<Node>> goModel_;
    std::vector<Common::Files> files_;
    glm::vec3 defaultCameraPos_{0};
    glm::quat defaultCameraRot_{1, 0, 0, 0};
    float defaultCameraFOV_ = 0;
    Ref<Node> cameraTarget_;  // none while it shows them all
};

}  // namespace Ashgrove::Scenes::Home
