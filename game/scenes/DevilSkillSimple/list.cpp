/*
 * Enters the skill pop-up in the catalogue, together with the view that its prefab uses.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilSkillSimple/Control.h"
#include "game/scenes/DevilSkillSimple/View.h"

namespace Ashgrove::Scenes::DevilSkillSimple {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::DevilSkillSimple
