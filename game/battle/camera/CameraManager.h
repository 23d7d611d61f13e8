#pragma once

#include <functional>

#include "engine/world/Node.h"
#include "game/battle/camera/CameraAnimation.h"
#include "game/battle/camera/CameraPose.h"
#include "game/battle/camera/Framing.h"

namespace Ashgrove::Scenes::Battle {

// Plays one shot of the camera table at a time, and says where the camera is then.
class CameraManager {
public:
    CameraTable animations;
    engine::Ref<engine::Node> root;  // of the battle's own space; none is the world

    // A unit that a shot is about.
    struct Target {
        engine::Ref<engine::Node> place, viewPoint, model;
        float radius = 0;
    } targetPC, targetEnemy;
    Framing framing;  // who lives on both sides
    float aspect = 1;
    // Has the last word on each pose; it is told what the camera looks at.
    std::function<CameraPose(const CameraPose&, glm::vec3 target)> recalculate;

    // From its start, whose pose it takes at once. A name that the table lacks leaves the camera where it is.
    void play(std::string_view name);
    void stop() { playing_ = nullptr; }
    // To its last pose.
    void skip();
    bool isPlaying() const { return playing_ != nullptr; }
    void update(float seconds);

    const CameraPose& pose() const { return pose_; }
    // Holds while no shot plays. Without a field of view the last one stays.
    void setParam(CameraPose pose);

private:
    using Node = CameraAnimation::Node;
    struct Sight {
        glm::vec3 from, to;
        glm::quat turn;
        float fieldOfView;
    };

    // What is seen from an eye; a side's middle lies elsewhere for each.
    glm::vec3 point(CameraAnimation::TargetType kind, glm::vec3 offset, const glm::vec3* eye = nullptr) const;
    glm::vec3 local(glm::vec3 world) const { return root ? root->toLocal(world) : world; }
    Sight sight(const Node& node);
    static CameraPose poseOf(const Sight& sight, const Node& node);
    void show(const Sight& sight, const Node& node);

    const CameraAnimation* playing_ = nullptr;
    size_t playNode_ = 0;
    int timeInMSec_ = 0;  // in that node
    CameraPose pose_;
};

}  // namespace Ashgrove::Scenes::Battle
