#pragma once

#include "engine/base/Curve.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/Node.h"

namespace Ashgrove::Scenes::Battle {

// Lets a devil grow out of the light around it, or shrink back into it. On the outermost node of that light.
class EffectSummon : public engine::Component {
public:
    enum class Mode { Normal, Reverse };  // the devil comes, or it goes

    // The devil, which has its full size now.
    void SetTarget(engine::Ref<engine::Node> target);
    Mode mode = Mode::Normal;
    float TimeTotal = 3.5f;  // for which it is watched

protected:
    void update() override;
    void disabled() override;

private:
    void resize(float time);

    engine::Curve curveXZ, curveY;  // its width and its height while it grows
    FIELDS(TimeTotal, curveXZ, curveY)

    engine::Ref<engine::Node> target_;
    float defaultScale_ = 1;
    float time_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle
