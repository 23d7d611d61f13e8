/*
 * Names the Wipe component to the catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/result/Wipe.h"

namespace Ashgrove::Game::Result {

void list(Catalogue& all) { all.components<Wipe>(); }

}  // namespace Ashgrove::Game::Result
