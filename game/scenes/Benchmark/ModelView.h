#pragma once

#include "engine/base/Action.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/Node.h"

namespace engine {
class Animator;
class Camera;
}  // namespace engine

namespace Ashgrove::Common::Animation {
class EventReceiver;
}
namespace Ashgrove::Scenes::Battle {
class Wipe;
}

namespace Ashgrove::Scenes::Benchmark {

// Four devils fight on a stage, as the clips of its template have it. Each event there is the sum of whom it is about,
// a bit for every devil, and of what happens.
class ModelView : public engine::Component {
public:
    enum Event {
        WHO = 0xf,

        COMMAND = 0xff0,
        DAMAGE = 16,
        DEAD = 32,
        DAMAGE_SKILL_THOR = 64,  // without anybody: in the middle of his enemies
        DAMAGE_SKILL_CUCHULAINN = 128,
        APPEAR = 256,
        ATTACK = 512,
        SKILL = 1024,
        GOAWAY = 2048,

        SCREEN = 0xf000,
        SCREEN_ANIM = 4096,         // covers the screen and uncovers it
        SCREEN_ANIM_INTRO = 16384,  // covers it

        CAMERA = 0xf0000,
        CAMERA_TARGET = 65536,  // turns to them, or nearer to where the clip looks
        CAMERA_TARGET_SLOW = 131072,

        END = -1
    };

    static engine::Ref<ModelView> Create(const engine::Ref<engine::Node>& root);

    engine::Action<> onFinished;

    bool Ready() const { return devils_.size() == trsDevilRootArray.size(); }
    float DemoTime() const;  // from 0 to 1

protected:
    void lateUpdate() override;
    void destroyed() override;

private:
    using NodeRef = engine::Ref<engine::Node>;

    engine::Routine makeDevils();
    void hear(int event);
    void order(int command, size_t place);
    void summon(size_t place, bool comes);
    void hitAll();
    engine::Routine die(size_t place);
    engine::Routine wipe(bool opensAgain);
    NodeRef makeEffect(const char* name, const NodeRef& parent);  // is gone after its own duration

    void shakeBy(const NodeRef& effect);
    engine::Routine shake(float duration, float strength, float wait);
    std::optional<glm::vec3> cameraTarget() const;

    // Where the devils stand, the eye that the clip moves, the one that draws, and what shakes it.
    std::vector<NodeRef> trsDevilRootArray;
    engine::Ref<engine::Camera> cameraSrc, cameraDst;
    NodeRef cameraShaker;
    engine::Ref<engine::Animator> cutsceneAnimator;
    engine::Ref<Common::Animation::EventReceiver> receiver;
    FIELDS(trsDevilRootArray, cameraSrc, cameraDst, cameraShaker, cutsceneAnimator, receiver)

    std::vector<NodeRef> devils_;
    engine::Ref<Battle::Wipe> wipe_;
    int cameraTarget_ = 0;            // a bit for each devil that it looks at
    float cameraFollowSpeed_ = 0.1f;  // the share of the way to them that it has turned
    float cameraShakeDuration_ = 0, cameraShakeMaxDuration_ = 1, cameraShakeStrength_ = 0;
};

}  // namespace Ashgrove::Scenes::Benchmark
