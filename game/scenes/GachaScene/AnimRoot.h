#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::GachaScene {

constexpr float hurried = 1000;  // the speed at which an animation is over at once

// A part of what is said about a summoned devil. A skip that comes before it has entered waits for that moment.
class AnimRoot : public engine::Component {
public:
    engine::Action<> onAnim;  // it has begun to enter

    void SetRarity(int rarity) { rarity_ = rarity; }
    void PlayAnim();  // once for each devil
    void PlayAnimSkip();
    // Ends with its animation, or at once when it hasn't entered.
    Routine PlayAnimOut();
    void ResetAnim();

private:
    Ref<engine::Animator> anim;
    bool countsStars = false;  // its entry has a clip for each rarity, from "entry_01" to "entry_06"
    FIELDS(anim, countsStars)
    static constexpr engine::Awaited awaited[] = {{"anim", "skip"}, {"anim", "out"}};

    int rarity_ = 0;
    bool isSkipped_ = false;
};

}  // namespace Ashgrove::Scenes::GachaScene
