/*
 * Enters the feeding screen, the steps of its feature and its two components in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SkillPoint/Control.h"

namespace Ashgrove::Scenes::SkillPoint {

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::SkillPoint
