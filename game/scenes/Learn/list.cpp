/*
 * Registers the learning screen, the growth steps that its feature describes, and the components
 * of its views.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Learn/Control.h"

namespace Ashgrove::Scenes::Learn {

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, SkillMenuView, SkillList, SkillLineView, RankUpView, ConfirmPanel, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Learn
