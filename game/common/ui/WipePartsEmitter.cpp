/*
 * Builds a grid of cells on the first Entry() and reuses it afterwards. Entry() starts a routine
 * that triggers the cells group by group, while Out() triggers them all in one go. Both reset
 * endCount_, which the cells' events count up until it equals the number of cells and onEnd is
 * called.
 */
#include "game/common/ui/WipePartsEmitter.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/templates/Template.h"
#include "engine/world/waits.h"
#include "game/common/animation/EventReceiver.h"

namespace Ashgrove::Common::UI {

void WipePartsEmitter::Entry() {
    endCount_ = 0;
    run(emit());
}

void WipePartsEmitter::Out() {
    endCount_ = 0;
    for (const auto& animator : list_) {
        animator->speed = randomSpeed();
        animator->trigger(animatorOutTrigger);
    }
}

engine::Routine WipePartsEmitter::emit() {
    if (list_.empty()) makeCells();
    co_await engine::realSeconds(startDelay);
    for (size_t i = 0; i < list_.size(); ++i) {
        list_[i]->trigger(animatorEntryTrigger);
        // With an emissionCount of 3 it waits after cells 3, 6 and so on. A count of 0 or less is
        // taken as 1, which also avoids a division by zero.
        if ((i + 1) % size_t(std::max(emissionCount, 1)) == 0) co_await engine::realSeconds(emissionInterval);
    }
}

void WipePartsEmitter::makeCells() {
    for (int row = 0; row < int(cellCount.y); ++row) {
        glm::vec3 pos = startPosition + glm::vec3(0, float(row) * nextRowOffset, 0);
        // With startFripfrop rows 0, 2, 4 are shifted, otherwise 1, 3, 5. A cell 100 wide moves
        // its row 50 to the left.
        if (useFripfrop && (row % 2 == 0) == startFripfrop) pos.x -= cellSize.x / 2;
        for (int i = 0; i < int(cellCount.x); ++i) makeCell(pos + glm::vec3(glm::vec2(moveOffset) * float(i), 0));
    }
}

void WipePartsEmitter::makeCell(glm::vec3 pos) {
    const auto made = engine::Template::find(cell)->create(cellsParent);
    made->setLocalPosition(pos);
    made->get<Animation::EventReceiver>()->onEvent = [this](int) {
        // list_ is complete by the time cells are triggered, because makeCells() runs through
        // without waiting.
        if (++endCount_ == int(list_.size())) onEnd();
    };
    list_.push_back(made->get<engine::Animator>());
    list_.back()->speed = randomSpeed();
}

float WipePartsEmitter::randomSpeed() const { return engine::random().range(randomAnimSpeedMin, randomAnimSpeedMax); }

}  // namespace Ashgrove::Common::UI
