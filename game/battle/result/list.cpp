/*
 * Enters the result's Wipe in the catalogue as a component.
 */
#include "game/battle/result/Wipe.h"
#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Game::Result {

void list(Catalogue& all) { all.components<Wipe>(); }

}  // namespace Ashgrove::Game::Result
