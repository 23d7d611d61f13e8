#pragma once

#include "game/battle/view/Overlay.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle::UI {

// The number or word that springs up over a unit that was hit or healed, and is gone after a second.
class HitPopup : public engine::Component, public engine::AnimationListener {
public:
    using Type = Overlay::Hit::Type;
    static Ref<HitPopup> create(Type type, const Ref<Node>& root);

    void start(const Overlay::Hit& hit, glm::vec2 shift);
    glm::vec3 point() const { return point_; }
    glm::vec2 shift() const { return shift_; }  // from there, on the canvas
    bool isIdle() const { return !node().isActiveSelf(); }
    bool isFor(Type type) const;  // it is idle, and looks like that
    bool isOver(const ModelDevil& unit) const { return !isIdle() && unit_ == &unit; }

private:
    void heard(const engine::AnimationEvent&) override { node().setActive(false); }

    Ref<engine::Text> txtNumber;   // none where there is nothing to count
    std::vector<Ref<Node>> faces;  // for a hit that had no effect, was drained or repelled
    FIELDS(txtNumber, faces)

    Type type_ = Type::Normal;
    const ModelDevil* unit_ = nullptr;
    glm::vec3 point_{0};
    glm::vec2 shift_{0};
};

}  // namespace Ashgrove::Scenes::Battle::UI
