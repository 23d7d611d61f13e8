#pragma once

#include "game/common/scene/Screen.h"
#include "game/tools/scenes/Models.h"

namespace Ashgrove::Tools {

// Lines up random devils on the places of Home's stage, and tours them with the camera.
class HomeDevilFormation : public Common::Scene::Screen {
public:
    struct Argument {
        static constexpr const char* scene = "HomeDevilFormation";
    };

private:
    // What of a model stands on its place.
    enum FormationType { HeadPositionBase, GroundBase, CameraTargetPositionBase };
    enum CameraType { NoEffect, InFrontOfDevilHead, InFrontOfCameraTarget };

    Task<bool> load() override;
    void open() override;
    Routine begin() override;

    void draw();
    void PutDevils();
    void SetCameraRandomTarget(size_t place);

    Models models_;
    std::vector<Ref<Node>> places_, devils_;
    Ref<engine::Camera> camera_;
    glm::vec3 defaultPosition_{0};
    glm::quat defaultRotation_{1, 0, 0, 0};
    float defaultFieldOfView_ = 60;
    int devilType_ = GroundBase, cameraType_ = NoEffect;
    bool cameraIsRandomTarget_ = true;
};

}  // namespace Ashgrove::Tools
