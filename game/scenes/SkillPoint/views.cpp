/*
 * Fills the base panel and the result panel with levels, skills and point totals.
 */
#include "game/scenes/SkillPoint/views.h"

namespace Ashgrove::Scenes::SkillPoint {

void View::Show(const Game::DevilRef& base, int afterSkillPoint) {
    goBase->setActive(bool(base));
    // Without a base the panel is hidden and its old contents stay.
    if (!base) return;
    lvText->setText(GetText("game_level", base->lv));
    // The skills animate only when basePanel reports a change.
    skillView->Setup(base, {.isNoAnim = !basePanel->hasChanged()});
    points->Show(base->spt, afterSkillPoint);
}

void ResultPanel::Setup(int before, int after) {
    txtGetSkillPoint->setText(std::to_string(after - before));
    txtPlusSkillPoint->setText(GetText("game_plus_num", after - before));
    points->Show(before, after);
}

}  // namespace Ashgrove::Scenes::SkillPoint
