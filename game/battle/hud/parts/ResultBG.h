#pragma once

#include "game/common/ui/parts.h"

namespace engine {
class Template;
}

namespace Ashgrove::Scenes::Battle::UI {

// Fills an area with a grid of small animated parts, which come one after the other, in waves.
class ResultBG : public engine::Component {
public:
    bool IsDone() const { return waves_ > 0 && emitterRoop == 0; }

protected:
    void update() override;

private:
    Routine wave(float headStart);
    glm::vec3 placeOf(int part) const;

    std::shared_ptr<const engine::Template> parts;  // its outermost node has the animator
    std::string animName = "entry";
    glm::vec3 initialPos{0}, move{0};  // of the first part, and from each to the next in its row
    float rowHeight = 0;
    int rowMax = 1, colMax = 1;         // parts in a row, and rows
    float animTime = 1, delayTime = 1;  // seconds that a part lasts, and between two
    float emitterRoop = 10;             // seconds between two waves; 0 for only one
    float startDelay = 0;
    float skipTime = 0;         // the first wave is this far when it is first seen ...
    bool skipTimeOnly = false;  // ... and without the parts that would have come by then
    bool remove = true;         // a part goes when its time is over
    FIELDS(parts, animName, initialPos, move, rowHeight, rowMax, colMax, animTime, delayTime, emitterRoop, startDelay,
           skipTime, skipTimeOnly, remove)

    float time_ = 0;
    int waves_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle::UI
