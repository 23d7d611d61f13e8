/*
 * Enters the frame's View in the catalogue as a component.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/frame/View.h"

namespace Ashgrove::Game::Frame {

void list(Catalogue& all) { all.components<View>(); }

}  // namespace Ashgrove::Game::Frame
