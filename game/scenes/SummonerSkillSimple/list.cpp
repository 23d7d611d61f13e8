/*
 * Registers the skill card's screen and its view component with the scene catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SummonerSkillSimple/Control.h"

namespace Ashgrove::Scenes::SummonerSkillSimple {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SummonerSkillSimple
