#pragma once

#include "game/battle/hud/parts/FlipImage.h"
#include "game/battle/rules/Status.h"

namespace Ashgrove::Scenes::Battle::UI {

// Shows what ails a unit, or the good statuses that it has.
class AilmentView : public FlipImage {
public:
    void show(const ModelDevil& unit);

private:
    void setNext() override;

    Ref<engine::Text> txtName;
    Ref<engine::Image> imgIcon;
    bool isGood = false;
    FIELDS(txtName, imgIcon, isGood)

    std::vector<Status> statuses_;  // the lowest first
    Status shown_ = Status::None;
};

}  // namespace Ashgrove::Scenes::Battle::UI
