#pragma once

#include "game/battle/camera/SkillCamera.h"

namespace Ashgrove::Scenes::Battle {

// The camera goes from place to place, and a devil comes where it gets to. At the last cut all have come, and the
// battle's own camera takes over.
class SummonSequence : public SkillCamera, public engine::AnimationListener {
public:
    // In the middle of one side, for so many. Grows with the largest of them.
    static engine::Ref<SummonSequence> Create(engine::Node& battle, bool isPlayer, int devilCount, float largestRadius);

    int called() const { return called_; }
    bool IsLastCut() const { return isLastCut_; }
    const engine::Node& placeOf(int devil) const { return *devilPositions.at(size_t(devil)); }

private:
    void heard(const engine::AnimationEvent& event) override;

    std::vector<engine::Ref<engine::Node>> devilPositions;
    FIELDS_BEFORE(SkillCamera, devilPositions)

    int called_ = 0;
    bool isLastCut_ = false;
};

}  // namespace Ashgrove::Scenes::Battle
