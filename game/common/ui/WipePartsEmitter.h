#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/Node.h"

namespace engine {
class Animator;
}

namespace Ashgrove::Common::UI {

// Covers the screen with a grid of small animated cells that come in groups, and uncovers it with all of them at once.
// It runs in real time: what waits for it goes on while the game is paused.
class WipePartsEmitter : public engine::Component {
public:
    // Every cell has sent its event.
    engine::Action<> onEnd;

    void Entry();
    void Out();

private:
    engine::Routine emit();
    void makeCells();
    void makeCell(glm::vec3 pos);
    float randomSpeed() const;

    std::string cell;  // the template of a cell, whose outermost node has the animator and an EventReceiver
    std::string animatorEntryTrigger = "entry", animatorOutTrigger = "out";
    float randomAnimSpeedMin = 1, randomAnimSpeedMax = 1;
    float emissionInterval = 0;  // seconds between two groups
    int emissionCount = 1;       // cells in a group
    engine::Ref<engine::Node> cellsParent;
    glm::vec3 cellSize{0};
    glm::vec3 startPosition{0}, moveOffset{0};  // of the first cell, and from each to the next in its row
    float nextRowOffset = 0;
    glm::vec2 cellCount{1};  // in a row, and rows
    float startDelay = 0;
    bool useFripfrop = false;    // every other row is shifted by half a cell
    bool startFripfrop = false;  // and the first is one of them
    FIELDS(cell, animatorEntryTrigger, animatorOutTrigger, randomAnimSpeedMin, randomAnimSpeedMax, emissionInterval,
           emissionCount, cellsParent, cellSize, startPosition, moveOffset, nextRowOffset, cellCount, startDelay,
           useFripfrop, startFripfrop)

    std::vector<engine::Ref<engine::Animator>> list_;
    int endCount_ = 0;
};

}  // namespace Ashgrove::Common::UI
