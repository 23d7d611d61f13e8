/*
 * Registers the login bonus screen with the catalogue passed in.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/LoginBonus/Control.h"

namespace Ashgrove::Scenes::LoginBonus {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::LoginBonus
