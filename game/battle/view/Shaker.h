#pragma once

#include "game/battle/view/UnitGeometry.h"

namespace Ashgrove::Scenes::Battle {

// Lets a devil tremble from side to side. It moves the body within the model, which is free to go elsewhere.
class Shaker : public engine::Component {
public:
    static Shaker& of(const UnitGeometry& unit) { return *unit.animator->node().getOrAdd<Shaker>(); }

    // After so many seconds, for so many.
    void Init(float start, float duration);
    bool isEndless = false;

protected:
    void update() override;

private:
    float time_ = 0, start_ = 0, duration_ = 0;
    float offset_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle
