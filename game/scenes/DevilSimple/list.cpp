/*
 * Enters the devil card pop-up and its view in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilSimple/Control.h"

namespace Ashgrove::Scenes::DevilSimple {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::DevilSimple
