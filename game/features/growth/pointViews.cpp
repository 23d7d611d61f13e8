#include "game/features/growth/pointViews.h"

#include "game/features/growth/skillPoints.h"
#include "game/features/growth/widgets.h"

namespace Ashgrove::Game::Growth {

void PointsView::Show(int before, std::optional<int> after) {
    txtBeforeValue->setText(std::to_string(before));
    goAfter->setActive(after.has_value());
    if (!after) return;
    txtAfterValue->setText(std::to_string(*after));
    txtAfterValue->setColor(*after < 0 ? debtInk : *after < before ? costInk : gainInk);
}

void showOwnPoints(Devil::IconSBtnView& icon) {
    icon.SetSkillPointText(amountOf(SkillPoints::ITEM_LEARN_SKILL_POINT, icon.Devil()->spt));
}

}  // namespace Ashgrove::Game::Growth
