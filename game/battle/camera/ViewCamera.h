#pragma once

#include <array>
#include <functional>

#include "game/battle/camera/CameraManager.h"
#include "game/battle/camera/CameraType.h"
#include "game/battle/camera/WaitCamera.h"

namespace engine {
class Camera;
}

namespace Ashgrove::Scenes::Battle {

class ModelDevil;

// The director of a battle: chooses the shot for each moment and whom it is about, and shakes the picture.
class ViewCamera {
public:
    // The camera lies right below the root of the battle; the shake is a node that never stops turning to and fro.
    void initialize(const engine::Ref<engine::Camera>& camera, engine::Ref<engine::Node> shake);
    void update(float seconds);

    std::function<CameraManager::Target(const ModelDevil&)> targetOf;
    // Which of so many variants of a shot it is.
    std::function<int(int count)> draw;
    CameraManager manager;
    WaitCamera waitCamera;
    bool hitsBoss = false;  // in the present action

    // Shots. All that follow the first name a unit's own side as PC or ENEMY.
    void setCameraType(CameraType type, const ModelDevil* about = nullptr);
    void setWaitCamera(const ModelDevil& unit, bool existBoss);
    void setAttack(const ModelDevil& unit, const ModelDevil& target);
    void setSkillCast(const ModelDevil& unit, bool isPhysical = false);
    // By a skill's ANIMATION_TYPE_...; one that has no shot leaves the camera alone.
    void setSkillHitSingle(int animationType, const ModelDevil& target);
    void setSkillHitAll(int animationType, const ModelDevil& firstTarget);
    void setSkillRestoreHitAll(bool isPlayer);

    // Somebody else leads the camera.
    void setCameraParam(const CameraPose& pose);
    // The shot that has just begun takes over gently from this pose.
    void blendFrom(const CameraPose& pose, float seconds);
    bool isPlaying() const { return manager.isPlaying() || blendLeft_ > 0; }
    // Whose wait camera is the last shot, if any.
    const ModelDevil* waitingUnit() const { return waiting_; }

    // A delayed one is lost when eight are waiting.
    void setShake(float duration, float strength, float delay);
    float shakeWeight() const;

private:
    struct ShakeParam {
        float shakeDuration = -1;  // below 0 for none
        float shakeStrength = 0;
        float time = 0;  // below 0 while it waits
    };

    void play(CameraType type);
    CameraType oneOf(CameraType first, CameraType second, CameraType third) const;
    CameraType magicHit(const ModelDevil& target) const;
    CameraPose fitWaiting(const CameraPose& pose, glm::vec3 target) const;
    void setParamsToCamera();

    engine::Ref<engine::Camera> camera_;
    engine::Ref<engine::Node> shake_;
    const ModelDevil* waiting_ = nullptr;
    CameraPose blendStart_;
    float blendTime_ = 0, blendLeft_ = 0;
    ShakeParam shakeParam_;
    float weight_ = 0;  // of the shake in this frame
    std::array<ShakeParam, 8> waitingShakeParams_;
};

}  // namespace Ashgrove::Scenes::Battle
