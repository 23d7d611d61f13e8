/*
 * Starts all emitters of the transition together, inward or outward, and counts their ends so that
 * it is done when the last has reported.
 */
#include "game/battle/view/Wipe.h"

#include "engine/space/Renderable.h"
#include "game/common/ui/WipePartsEmitter.h"

namespace Ashgrove::Scenes::Battle {

void Wipe::created() {
    // Counts as done before the first Play(), so nobody waits for a wipe that hasn't started.
    endCount_ = int(emitters.size());
    for (const auto& emitter : emitters) emitter->onEnd = [this] { ++endCount_; };
}

void Wipe::Play(bool forward) {
    // Reset before the emitters start, so that an end reported right away still counts.
    endCount_ = 0;
    for (const auto& emitter : emitters) forward ? emitter->Entry() : emitter->Out();
}

void Wipe::SetOrderInLayer(int order) {
    for (const auto& part : node().below<engine::Renderable>(true)) part->setSortingOrder(order);
}

}  // namespace Ashgrove::Scenes::Battle
