/*
 * Registers the card's screen and the two component types that it is built from.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SummonerSimple/Control.h"

namespace Ashgrove::Scenes::SummonerSimple {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemSkillView>();
}

}  // namespace Ashgrove::Scenes::SummonerSimple
