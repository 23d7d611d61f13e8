#pragma once

#include "game/features/devil/DevilAttributes.h"

namespace Ashgrove::Common::Animation {

// Has the sparks of a devil's motions fly at their moments, once in each visit of a state. It lies beside the model's
// animator; the DevilAttributes above it know the moments.
class DevilEffectPlayBehaviour : public engine::Component {
protected:
    void update() override;

private:
    void InitTimming();

    std::string state_;
    float time_ = 0;
    std::vector<Game::DevilAttributes::EffectTiming> timmings_;
};

}  // namespace Ashgrove::Common::Animation
