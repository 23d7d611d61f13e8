#pragma once

#include "engine/space/Camera.h"
#include "engine/world/PointerEvent.h"
#include "game/common/connect/Files.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/features/devil/devils.h"

namespace Ashgrove::Game::Devil {

// A devil in the flesh, with a camera of its own that the player swings around it. It stands a little to the left, to
// leave room for words. Its template lies in space: the camera's rig at the origin, the devil down the negative z axis.
class ModelView : public engine::Component {
public:
    static constexpr const char* setFile = "bak_status.scene";  // on which it stands, if that has been loaded
    // Made outside of every canvas; whoever asks for it owns it.
    static Ref<ModelView> Create(const std::string& path = "Prefabs/Devil/devil_model");
    // From now on it draws into this picture, and no longer on the screen.
    void showIn(const Ref<engine::RawImage>& picture) { picture_ = picture; }

    void Setup(const SCDevil& devil);
    // Its model has come, or won't.
    bool Ready() const { return !loading_.isRunning(); }
    void TurnDevil(const engine::PointerEvent& drag);
    // Attacks and uses a skill by turns.
    void ChangeAnim();

protected:
    void lateUpdate() override;

private:
    Routine load(std::string file);
    void CreateDevil(const std::string& name);
    void ResetCameraForDevil();
    void SetCamera();
    glm::vec3 target() const;

    Ref<Node> trsRoot, trsCamera;
    Ref<engine::Camera> camera;
    float cameraMinY = 0.05f;
    float radiusScale = 1;                   // how much wider than the devil the picture is
    float leftWidth = 50, rightWidth = 270;  // of what lies beside it, in units of the canvas
    FIELDS(trsRoot, trsCamera, camera, cameraMinY, radiusScale, leftWidth, rightWidth)

    Ref<engine::RawImage> picture_;
    engine::RunningRoutine loading_;
    Common::Files files_;
    Ref<Node> model_;
    Ref<engine::Animator> anim_;
    Ref<DevilAttributes> attributes_;      // once it is framed
    glm::vec3 center_{0}, fromCenter_{0};  // of the camera's orbit, and where on it the camera began
    float angle_ = 0;                      // degrees
    bool attacksNext_ = true;
};

}  // namespace Ashgrove::Game::Devil
