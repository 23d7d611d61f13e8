#pragma once

#include <array>

#include "engine/base/fields.h"
#include "game/battle/view/UnitGeometry.h"

namespace Ashgrove::Scenes::Battle {

// The signs of a devil's ailments, which take turns over its head. One that is bound stands stiff and trembles.
class ConditionEffect : public engine::Component {
public:
    // Those that the unit has now.
    void show(const UnitGeometry& unit);

protected:
    void update() override;

private:
    static constexpr size_t none = 0;

    void add(size_t type, const UnitGeometry& unit);
    void play(size_t type);
    void fadeOut();

    std::array<engine::Ref<engine::Node>, 7> effects_;  // by Status
    size_t current_ = none;
    engine::Ref<engine::Node> shown_;  // may have left the list, and still fade
    bool isFading_ = false;
    float playTime_ = 0;
    engine::Ref<engine::Animator> bound_;
};

// Lets the sign of an ailment grow with a large devil.
class EffectStatus : public engine::Component {
public:
    void InitParticle(float radius);

private:
    float scaleShapeRadius = 0, scaleStartSize = 0;  // times the devil's radius; it never shrinks
    FIELDS(scaleShapeRadius, scaleStartSize)
};

}  // namespace Ashgrove::Scenes::Battle
