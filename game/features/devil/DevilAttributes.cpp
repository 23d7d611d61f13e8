#include "game/features/devil/DevilAttributes.h"

#include "engine/assets/values.h"
#include "engine/space/ParticleSystem.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace Ashgrove::Game {

using engine::Node;
using engine::Ref;

void DevilAttributes::EffectTiming::Do(float currentTime) {
    // A frame seldom hits the exact time, so a timing of 0.3 fires in the first one at or past
    // 0.3, and isDone keeps later ones from repeating it.
    if (isDone || currentTime < normalizedTime) return;
    isDone = true;
    if (!part) return;
    for (const auto& system : part->below<engine::ParticleSystem>())
        state == ParticleState::Play ? system->play() : system->stop();
}

Ref<Node> DevilAttributes::find(Node& model, int targetType) {
    const Ref<DevilAttributes> own = model.get<DevilAttributes>();
    if (!own || targetType < 0 || targetType > 3) return &model;
    // In the order of targetType 0 to 2; 3 must not reach this array.
    const std::string* const names[] = {&own->ground, &own->head, &own->chest};
    const Ref<Node> found = targetType == 3 ? own->cameraTarget() : own->part(*names[targetType]);
    return found ? found : Ref<Node>(&model);
}

Ref<Node> DevilAttributes::part(const std::string& name) const {
    const Ref<Node> found = name.empty() ? Ref<Node>() : node().findBelow(name);
    return found ? found : Ref<Node>(&node());
}

Ref<Node> DevilAttributes::cameraTarget() {
    // Looked up once and then kept; while it isn't found, each call searches again.
    if (!cameraTarget_) cameraTarget_ = node().findBelow("camera_target");
    return cameraTarget_;
}

glm::vec3 DevilAttributes::GetCameraTargetPosition() const {
    // The mean of the three parts: heights of 0, 1.8 and 1.2 give 1. The offset grows with the
    // model's height scale.
    return (part(ground)->position() + part(head)->position() + part(chest)->position()) / 3.0f +
           cameraTargetOffset * node().scale().y;
}

void DevilAttributes::ResetCameraTarget() {
    if (cameraTarget()) cameraTarget_->setPosition(GetCameraTargetPosition());
}

void DevilAttributes::lateUpdate() {
    if (!cameraTarget()) return;
    // The part of the way covered in this frame. At a scale of 1, a delta of 0.1 gives 0.15, while
    // 0.016 gives 0.024 and is raised to 0.05. The upper limit of 1 prevents overshooting.
    const float share = std::clamp(engine::frameTime().delta * 1.5f * engine::frameTime().scale, 0.05f, 1.0f);
    cameraTarget_->setPosition(glm::mix(cameraTarget_->position(), GetCameraTargetPosition(), share));
}

float DevilAttributes::radius() const { return (radiusBase + radiusOffset) * node().localScale().x; }

// Gives copies with their parts looked up, so that isDone is set in the caller's list and the
// model's own timings stay fresh for the next visit.
std::vector<DevilAttributes::EffectTiming> DevilAttributes::GetEffectTimmingForState(AnimationStateName name) const {
    std::vector<EffectTiming> timings;
    std::ranges::copy_if(effectTimmings, std::back_inserter(timings),
                         [name](const EffectTiming& timing) { return timing.stateName == name; });
    for (EffectTiming& timing : timings) timing.part = node().findBelow(timing.particles);
    return timings;
}

bool readValue(std::string_view text, std::vector<DevilAttributes::EffectTiming>& value) {
    using engine::readValue;
    // Each entry is a state, a time, a part and perhaps Play or Stop; with three words it stays
    // Play. On a bad entry the result is false, and value holds those before it.
    value.clear();
    for (const std::string_view part : engine::split(text, ',')) {
        const auto words = engine::split(part, ' ');
        DevilAttributes::EffectTiming timing;
        if (words.size() < 3 || words.size() > 4 || !readValue(words[0], timing.stateName) ||
            !readValue(words[1], timing.normalizedTime) || (words.size() == 4 && !readValue(words[3], timing.state)))
            return false;
        timing.particles = words[2];
        value.push_back(std::move(timing));
    }
    return true;
}

}  // namespace Ashgrove::Game
