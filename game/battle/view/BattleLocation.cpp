/*
 * Picks the place of a stage where a battle stands and fits the stage to it. The parts that belong
 * to the places are switched first, then the chosen place sets shadows, floor, sky and fog from
 * its own fields. Parts that the stage doesn't have are passed over.
 */
#include "game/battle/view/BattleLocation.h"

#include "engine/base/angles.h"
#include "engine/space/Environment.h"
#include "engine/space/Light.h"

namespace Ashgrove::Scenes::Battle {

engine::Ref<BattleLocation> BattleLocation::choose(const engine::Node& stage, int position) {
    const auto locations = stage.below<BattleLocation>();
    if (locations.empty()) return {};
    // Any number finds a place: with three of them 5 gives the one at index 2, and -1 counts as 0.
    const auto chosen = locations[size_t(std::max(position, 0)) % locations.size()];
    const auto show = [&](const BattleLocation& location, bool isChosen) {
        for (const auto& [name, isShown] : {std::pair(location.backEffObj, isChosen), {location.backObj, !isChosen}})
            if (const auto part = name.empty() ? nullptr : stage.findBelow(name)) part->setActive(isShown);
    };
    // The chosen place comes last, so that its wishes win where two places name the same part.
    for (const auto& location : locations) show(*location, false);
    show(*chosen, true);
    chosen->arrange(stage);
    return chosen;
}

void BattleLocation::arrange(const engine::Node& stage) const {
    for (const auto& light : stage.below<engine::Light>())
        if (light->reach == 0) light->shadow = shadowColor;
    if (const auto floor = stage.findBelow("floorEffect")) {
        floor->setPosition(node().position());
        floor->setRotation(node().rotation());
    }
    if (const auto sky = stage.findBelow("sky")) {
        sky->setLocalPosition(skyPos);
        // Turns the sky on from the rotation it has, so arranging the same stage twice would add
        // skyRotY twice.
        sky->setLocalRotation(sky->rotation() * engine::fromDegrees({0, skyRotY, 0}));
        sky->setLocalScale(glm::vec3(skyScale));
    }
    const auto air = engine::Environment::current();
    if (!air || fogMode == CustomFogMode::Stage) return;
    air->fog = fogColor;
    air->fogStart = fogStart;
    air->fogEnd = fogMode == CustomFogMode::Linear ? fogEnd : fogStart;
    // Relies on the order of the modes, with both exponential ones at the end.
    air->fogDensity = fogMode >= CustomFogMode::Exponential ? fogDensity : 0;
    air->fogSquared = fogMode == CustomFogMode::ExponentialSquared;
}

}  // namespace Ashgrove::Scenes::Battle
