#pragma once

#include "engine/base/Color.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::UI {

// Lays copies of a small animated part out on a grid, one after the other, row by row, and takes them away again; then
// all over again, as long as it is there.
class PartsLocator : public engine::Component {
public:
    // A height, and two colours between which the parts there are tinted from x_min to x_max.
    struct ColorSet {
        float x_min = 0, x_max = 0, y = 0;
        engine::Color left, right;
        engine::Color at(float x) const;
    };

    bool IsDone() const { return isDone_; }
    int PartsOrderInLayer = 0;

protected:
    void update() override;

private:
    engine::Routine layOut(int number);
    // How long ago a run began, and below 0 for one that is still to come. They count from 0.
    float timeOf(int number) const { return time_ - startDelay + skipTime - float(number) * emitterRoop; }
    glm::vec3 placeOf(int part) const;
    engine::Ref<engine::Node> put(glm::vec3 pos, float age) const;
    engine::Color tint(glm::vec3 pos) const;

    std::string parts;  // the template of a part, whose outermost node has the animator
    engine::Ref<engine::Node> partsRoot;
    std::string animName;
    glm::vec3 initialPos{0}, move{0};  // of the first part, and from each to the next in its row
    float rowHeight = 0;
    int rowMax = 1, colMax = 1;  // parts in a row, and rows
    float animTime = 1;          // seconds that a part's animation takes
    float delayTime = 1;         // from one part to the next
    float emitterRoop = 10;      // from one run to the next; 0 for a single one
    float skipTime = 0;          // that the first run is ahead when it starts ...
    bool skipTimeOnly = false;   // ... without the parts that would have come by then
    float startDelay = 0;
    bool remove = true;              // a part goes when its animation is over
    ColorSet colorTop, colorBottom;  // parts between them have something of both
    FIELDS(parts, partsRoot, animName, initialPos, move, rowHeight, rowMax, colMax, animTime, delayTime, emitterRoop,
           skipTime, skipTimeOnly, startDelay, remove, colorTop, colorBottom, PartsOrderInLayer)

    float time_ = 0;
    int runs_ = 0;
    bool isDone_ = false;
};

bool readValue(std::string_view text, PartsLocator::ColorSet& value);  // "x_min,x_max,y,left,right"

}  // namespace Ashgrove::Common::UI
