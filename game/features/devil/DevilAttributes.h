#pragma once

#include <glm/vec3.hpp>
#include <string>
#include <vector>

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
class ParticleSystem;
}

namespace Ashgrove::Game {

// What the code must know of a devil's model: where its feet, head and chest are, how wide it is, and which sparks fly
// in which of its motions. On the outermost node of each model.
class DevilAttributes : public engine::Component {
public:
    enum class AnimationStateName { idle, idle_01, attack, damage, skill, dead };
    friend constexpr std::string_view valueNames(AnimationStateName) {
        return "idle, idle_01, attack, damage, skill, dead";
    }
    enum class ParticleState { Play, Stop };
    friend constexpr std::string_view valueNames(ParticleState) { return "Play, Stop"; }

    // Particles that start or stop once in each visit of a state.
    struct EffectTiming {
        AnimationStateName stateName = AnimationStateName::idle;
        float normalizedTime = 0;  // 1 is one round of the state
        std::string particles;     // the name of the part that they belong to
        ParticleState state = ParticleState::Play;

        engine::Ref<engine::Node> part = {};
        bool isDone = false;
        void Do(float currentTime);
    };
    std::vector<EffectTiming> effectTimmings;

    // Of a model: its ground (0), head (1), chest (2) or what cameras look at (3); the model itself where there is no
    // such part.
    static engine::Ref<engine::Node> find(engine::Node& model, int targetType);

    // Follows the middle of the body, a little behind.
    engine::Ref<engine::Node> cameraTarget();
    void ResetCameraTarget();
    glm::vec3 GetCameraTargetPosition() const;
    float radius() const;
    std::vector<EffectTiming> GetEffectTimmingForState(AnimationStateName name) const;

    glm::vec3 wipeCameraTargetOffset{0};
    float wipeScaleOffset = 1;
    bool hideEffectInWipe = false;

protected:
    void lateUpdate() override;

private:
    engine::Ref<engine::Node> part(const std::string& name) const;

    std::string ground, head = "head", chest = "chest";  // the names of the model's parts
    glm::vec3 cameraTargetOffset{0};
    float radiusBase = 0.125f, radiusOffset = 0;
    FIELDS(ground, head, chest, cameraTargetOffset, radiusBase, radiusOffset, wipeCameraTargetOffset, wipeScaleOffset,
           hideEffectInWipe)

    engine::Ref<engine::Node> cameraTarget_;
};

// "attack 0.3 sparks, attack 0.8 sparks Stop"
bool readValue(std::string_view text, std::vector<DevilAttributes::EffectTiming>& value);

}  // namespace Ashgrove::Game
