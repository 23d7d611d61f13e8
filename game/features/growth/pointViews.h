#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/IconSBtnView.h"

// What the screens of learning and of skill points both show. Their templates are in Prefabs/SkillPoint.
namespace Ashgrove::Game::Growth {

// "points", 200 by 44: a devil's skill points, and what they will be.
class PointsView : public engine::Component {
public:
    void Show(int before, std::optional<int> after);

private:
    Ref<engine::Text> txtBeforeValue, txtAfterValue;
    Ref<Node> goAfter;
    engine::Color gainInk, costInk, debtInk;
    FIELDS(txtBeforeValue, txtAfterValue, goAfter, gainInk, costInk, debtInk)
};

// In the place of the icon's level.
void showOwnPoints(Devil::IconSBtnView& icon);

}  // namespace Ashgrove::Game::Growth
