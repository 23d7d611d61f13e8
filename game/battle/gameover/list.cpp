/*
 * Registers the game over pop-up and its view component with the scene catalogue.
 */
#include "game/battle/gameover/Control.h"
#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::Battle::GameOver {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Battle::GameOver
