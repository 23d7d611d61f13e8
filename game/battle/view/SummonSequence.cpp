/*
 * Sets up the summoning rig on one side of the battle and follows its animation, whose events tell
 * how many devils have been called and when the last cut begins. Others poll called and IsLastCut.
 */
#include "game/battle/view/SummonSequence.h"

#include <algorithm>

#include "engine/base/angles.h"
#include "engine/templates/Template.h"

namespace Ashgrove::Scenes::Battle {

engine::Ref<SummonSequence> SummonSequence::Create(engine::Node& battle, bool isPlayer, int devilCount,
                                                   float largestRadius) {
    constexpr float usualRadius = 0.14f, beforeMiddle = 0.5f;
    const auto rig =
        engine::Template::find("Prefabs/Battle/battle_summon_sequence")->create(&battle)->get<SummonSequence>();
    const float side = isPlayer ? 1 : -1, size = std::max(largestRadius / usualRadius, 1.0f);
    // The x of the last place in use is the row's width; half of it, scaled, centres the row. For
    // a player with size 2 and width 1.2 the rig stands at x = -1.2.
    const float width = rig->placeOf(std::clamp(devilCount, 1, int(rig->devilPositions.size())) - 1).localPosition().x;
    rig->node().setLocalScale(glm::vec3(size));
    rig->node().setLocalPosition({-side * size * width / 2, 0, side * beforeMiddle});
    rig->node().setLocalRotation(engine::fromDegrees({0, isPlayer ? 0 : 180, 0}));
    rig->animator->set("devil_count", float(devilCount));
    return rig;
}

void SummonSequence::heard(const engine::AnimationEvent& event) {
    // The event counts from 0, so 2 means three have been called, but never more than there are
    // places.
    if (event.action == "SummonDevil") called_ = std::min(event.number + 1, int(devilPositions.size()));
    if (event.action == "BeginLastCut") isLastCut_ = true;
}

}  // namespace Ashgrove::Scenes::Battle
