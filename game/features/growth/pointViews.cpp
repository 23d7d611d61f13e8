/*
 * Shows skill points, as a before and after pair in PointsView or as a text on a devil's icon.
 */
#include "game/features/growth/pointViews.h"

#include "game/common/labels/prizes.h"
#include "game/features/growth/skillPoints.h"

namespace Ashgrove::Game::Growth {

void PointsView::Show(int before, std::optional<int> after) {
    txtBeforeValue->setText(std::to_string(before));
    goAfter->setActive(after.has_value());
    if (!after) return;
    txtAfterValue->setText(std::to_string(*after));
    // Debt is tested first, as 5 going to -2 is also a loss. An unchanged value gets gainInk.
    txtAfterValue->setColor(*after < 0 ? debtInk : *after < before ? costInk : gainInk);
}

void showOwnPoints(Devil::IconSBtnView& icon) {
    icon.SetSkillPointText(Common::Context::ItemToLocalizeIconTag(SkillPoints::ITEM_LEARN_SKILL_POINT) +
                           std::to_string(icon.Devil()->spt));
}

}  // namespace Ashgrove::Game::Growth
