/*
 * Turns the moments of a battle into shots and writes the resulting pose to the camera's node. A
 * setter picks the targets and a CameraType, the manager plays the shot of that name, and
 * setParamsToCamera() lays the blend and the shake over its pose. While waiting_ is set, poses
 * also pass through fitWaiting(); the setters of other shots clear it. initialize(), targetOf and
 * draw have to be in place before the first shot.
 */
#include "game/battle/camera/ViewCamera.h"

#include <algorithm>

#include "engine/assets/Resources.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "game/battle/assetNames.h"
#include "game/battle/rules/ModelDevil.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

void ViewCamera::initialize(const engine::Ref<engine::Camera>& camera, engine::Ref<engine::Node> shake) {
    camera_ = camera;
    shake_ = std::move(shake);
    manager.animations = readCameraTable(engine::Resources::read("Animations/Battle/cameras").value_or(""));
    // Poses are written as local ones of the camera's node, so the manager has to reckon in the
    // space of that node's parent.
    manager.root = camera->node().parent();
    manager.aspect = camera->aspect();
    manager.setParam({camera->node().localPosition(), camera->node().localRotation(), camera->fieldOfView});
    // The function holds this object's address, so the object must stay where it is from here on.
    manager.recalculate = [this](const CameraPose& pose, glm::vec3 target) { return fitWaiting(pose, target); };
}

void ViewCamera::update(float seconds) {
    manager.aspect = camera_->aspect();
    manager.update(seconds);
    blendLeft_ = std::max(blendLeft_ - seconds, 0.0f);
    for (ShakeParam& waiting : waitingShakeParams_) {
        // A waiting shake counts up from minus its delay. With a delay of 0.5 and steps of 0.2 it
        // goes -0.3, -0.1, 0.1 and starts at the third step, from time 0 again. Free slots are
        // passed over before their time is touched.
        if (waiting.shakeDuration <= 0 || (waiting.time += seconds) < 0) continue;
        setShake(waiting.shakeDuration, waiting.shakeStrength, 0);
        // Back to a duration of -1, which marks the slot as free for setShake().
        waiting = {};
    }
    weight_ = seconds > 0 ? shakeWeight() : 0;  // a paused picture stands straight
    setParamsToCamera();
    // Only after the weight has been taken, so that a new shake shows its full strength in its
    // first frame.
    shakeParam_.time += seconds;
}

void ViewCamera::setParamsToCamera() {
    CameraPose pose = manager.pose();
    // The share of the old pose falls with the time left: with 0.25 of 1 second to go it is about
    // 0.16. The check for time left also keeps a blend time of 0 out of smoothstep, which would
    // divide by it.
    if (blendLeft_ > 0) pose = CameraPose::between(pose, blendStart_, glm::smoothstep(0.0f, blendTime_, blendLeft_));
    camera_->node().setLocalPosition(pose.position);
    // Multiplied from the right, the shake turns the camera about its own axes. At weight 0
    // nothing of it remains.
    camera_->node().setLocalRotation(pose.rotation *
                                     glm::slerp(glm::quat(1, 0, 0, 0), shake_->localRotation(), weight_));
    camera_->fieldOfView = pose.fieldOfView;
}

void ViewCamera::setCameraParam(const CameraPose& pose) {
    waiting_ = nullptr;
    blendLeft_ = 0;
    // The shot has to stop first, because a pose that is set holds only while none plays.
    manager.stop();
    manager.setParam(pose);
    setParamsToCamera();
}

// Call it after the shot has been chosen, since play() ends any blend.
void ViewCamera::blendFrom(const CameraPose& pose, float seconds) {
    blendStart_ = pose;
    blendTime_ = blendLeft_ = seconds;
    setParamsToCamera();
}

// Shakes

void ViewCamera::setShake(float duration, float strength, float delay) {
    if (duration == 0 || strength == 0) return;
    if (delay <= 0) {
        // There is one running shake, so a new one replaces it. A call with no duration or no
        // strength leaves it running.
        shakeParam_ = {duration, strength, 0};
        return;
    }
    const auto free = std::ranges::find_if(waitingShakeParams_, [](auto& slot) { return slot.shakeDuration < 0; });
    if (free != waitingShakeParams_.end()) *free = {duration, strength, -delay};
}

float ViewCamera::shakeWeight() const {
    if (shakeParam_.time >= shakeParam_.shakeDuration) return 0;
    // Fades with the square of the time left: a strength of 0.8 is down to 0.2 halfway through.
    // The check above also keeps a duration of 0 from being divided by.
    const float left = 1 - shakeParam_.time / shakeParam_.shakeDuration;
    return left * left * shakeParam_.shakeStrength;
}

// Shots

void ViewCamera::play(CameraType type) {
    blendLeft_ = 0;
    // The type's number is the index of its name, so the enum and the list of names must keep the
    // same order.
    manager.play(cameraTypeNames()[size_t(type)]);
    setParamsToCamera();
}

CameraType ViewCamera::oneOf(CameraType first, CameraType second, CameraType third) const {
    // A draw outside 0 to 2 throws here.
    return std::array{first, second, third}.at(size_t(draw(3)));
}

void ViewCamera::setCameraType(CameraType type, const ModelDevil* about) {
    waiting_ = nullptr;
    // Both go, so that no unit of an earlier shot stays a target.
    manager.targetPC = manager.targetEnemy = {};
    if (about) (about->IsPlayer() ? manager.targetPC : manager.targetEnemy) = targetOf(*about);
    play(type);
}

void ViewCamera::setWaitCamera(const ModelDevil& unit, bool existBoss) {
    // Rows are without and with a boss, columns the size class. From each entry five types must
    // follow each other, one per place: without a boss, size class 1 and index 2 give CAM_WAIT_PC1
    // + 2, and an index above 4 takes the fifth.
    constexpr CameraType first[2][3] = {{CAM_WAIT_S_PC1, CAM_WAIT_PC1, CAM_WAIT_L_PC1},
                                        {CAM_WAITBOSS_S_PC1, CAM_WAITBOSS_PC1, CAM_WAITBOSS_L_PC1}};
    // Set with the target before the shot begins, because fitWaiting() needs both. Only the
    // address is kept, and waitingUnit() hands it out.
    waiting_ = &unit;
    manager.targetPC = targetOf(unit);
    play(CameraType(first[existBoss][sizeClass(unit)] + std::clamp(unit.Index(), 0, 4)));
}

CameraPose ViewCamera::fitWaiting(const CameraPose& pose, glm::vec3 target) const {
    const CameraManager::Target& unit = manager.targetPC;
    if (!waiting_ || !unit.place) return pose;
    constexpr float commands = 410;  // how high their upper edge lies on a canvas of the usual size
    const engine::Screen& screen = engine::screen();
    const glm::vec2 size = screen.size, canvas = engine::Canvas::referenceSize;
    // The smaller of the two scales counts. Were the canvas 750 by 1000, an aspect of 0.75 would
    // give 0.41 of the height, and a narrower 0.5 only about 0.27.
    WaitCamera::Covered covered{0, commands * std::min(manager.aspect / canvas.x, 1 / canvas.y)};
    if (size.y > 0) {
        // The safe area is measured from the bottom. On a height of 2000, an area from 60 to 1900
        // takes 0.05 at the top and adds 0.03 at the bottom.
        covered.top = 1 - screen.safeArea().max.y / size.y;
        covered.bottom += screen.safeArea().min.y / size.y;
    }
    // Some hover above the ground.
    const float middle = std::max(unit.viewPoint->position().y - unit.place->position().y, unit.radius);
    return waitCamera.fit(pose, target, {unit.place->localPosition(), unit.radius, middle}, manager.aspect, covered);
}

void ViewCamera::setAttack(const ModelDevil& unit, const ModelDevil& target) {
    waiting_ = nullptr;
    // The sides decide, not who strikes: the attacker is targetPC if it is the player's, otherwise
    // the one attacked is. Whether there is a boss is asked of the other one.
    manager.targetPC = targetOf(unit.IsPlayer() ? unit : target);
    manager.targetEnemy = targetOf(unit.IsPlayer() ? target : unit);
    const bool isBoss = (unit.IsPlayer() ? target : unit).IsBoss();
    if (target.IsEnemy())
        play(isBoss ? CAM_ATTACKBOSS_PC : oneOf(CAM_ATTACK_PC, CAM_ATTACK_PC2, CAM_ATTACK_PC3));
    else
        play(isBoss ? CAM_ATTACKBOSS_EN : oneOf(CAM_ATTACK_EN, CAM_ATTACK_EN2, CAM_ATTACK_EN3));
}

void ViewCamera::setSkillCast(const ModelDevil& unit, bool isPhysical) {
    if (unit.IsPlayer())
        return setCameraType(isPhysical ? CAM_CAST_PC : oneOf(CAM_CAST_PC, CAM_CAST_PC2, CAM_CAST_PC3), &unit);
    if (unit.IsBoss()) return setCameraType(CAM_CASTBOSS_EN, &unit);
    setCameraType(isPhysical ? CAM_CAST_EN : oneOf(CAM_CAST_EN, CAM_CAST_EN2, CAM_CAST_EN3), &unit);
}

// The shots for small, medium and large ones follow each other.
CameraType ViewCamera::magicHit(const ModelDevil& target) const {
    const CameraType small =
        target.IsPlayer() ? oneOf(CAM_HIT_MAGIC_PC_SINGLE_S, CAM_HIT_MAGIC_PC_SINGLE_S2, CAM_HIT_MAGIC_PC_SINGLE_S3)
        : target.IsBoss() ? CAM_HIT_MAGIC_ENBOSS_SINGLE_S
                          : oneOf(CAM_HIT_MAGIC_EN_SINGLE_S, CAM_HIT_MAGIC_EN_SINGLE_S2, CAM_HIT_MAGIC_EN_SINGLE_S3);
    // A size class of 2 on CAM_HIT_MAGIC_EN_SINGLE_S2 goes two types further and so stays within
    // the second variant.
    return CameraType(small + sizeClass(target));
}

void ViewCamera::setSkillHitSingle(int animationType, const ModelDevil& target) {
    using namespace Server::Define::Game;
    // A physical hit on the player's side falls through to the magic shots. The range below needs
    // the types from PHYSICS to BREATH to be numbered without a stranger between them.
    if (animationType == ANIMATION_TYPE_PHYSICS && target.IsEnemy())
        setCameraType(target.IsBoss() ? CAM_HIT_MELEE_ENBOSS_SINGLE : CAM_HIT_MELEE_EN_SINGLE, &target);
    else if (animationType >= ANIMATION_TYPE_PHYSICS && animationType <= ANIMATION_TYPE_BREATH)
        setCameraType(magicHit(target), &target);
}

void ViewCamera::setSkillHitAll(int animationType, const ModelDevil& firstTarget) {
    using namespace Server::Define::Game;
    const auto choose = [&](CameraType party, CameraType enemies, CameraType boss) {
        // The first target speaks for its whole side, and hitsBoss matters only when that side is
        // the enemies'.
        setCameraType(firstTarget.IsPlayer() ? party : hitsBoss ? boss : enemies, &firstTarget);
    };
    if (animationType == ANIMATION_TYPE_PHYSICS)
        choose(CAM_HIT_MAGIC_PC_ALL, CAM_HIT_MELEE_EN_ALL, CAM_HIT_MELEE_ENBOSS_ALL);
    // The variant is drawn before choose() runs, so draw is called even when the party or a boss
    // is hit.
    if (animationType == ANIMATION_TYPE_MAGIC)
        choose(CAM_HIT_MAGIC_PC_ALL, oneOf(CAM_HIT_MAGIC_EN_ALL, CAM_HIT_MAGIC_EN_ALL2, CAM_HIT_MAGIC_EN_ALL3),
               CAM_HIT_MAGIC_ENBOSS_ALL);
    if (animationType == ANIMATION_TYPE_BREATH) choose(CAM_HIT_BREATH_PC, CAM_HIT_BREATH_EN, CAM_HIT_BREATH_ENBOSS);
}

void ViewCamera::setSkillRestoreHitAll(bool isPlayer) {
    // No unit is named, so this shot plays with both targets empty.
    setCameraType(isPlayer ? CAM_HIT_MAGIC_PC_ALL : hitsBoss ? CAM_HIT_MAGIC_ENBOSS_ALL : CAM_HIT_MAGIC_EN_ALL);
}

}  // namespace Ashgrove::Scenes::Battle
