#pragma once

#include "game/battle/rules/Status.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle::UI {

// Shows what ails a unit, or the good statuses that it has: one at a time, each for two seconds.
class AilmentView : public engine::Component {
public:
    void show(const ModelDevil& unit);

protected:
    void update() override;

private:
    void showNext();

    Ref<engine::Text> txtName;
    Ref<engine::Image> imgIcon;
    bool isGood = false;
    FIELDS(txtName, imgIcon, isGood)

    std::vector<Status> statuses_;  // the lowest first
    Status shown_ = Status::None;
    float time_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle::UI
