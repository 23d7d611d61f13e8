/*
 * Enters the info bar in the component catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/infobar/InfoBarView.h"

namespace Ashgrove::Game::Infobar {

void list(Catalogue& all) { all.components<InfoBarView>(); }

}  // namespace Ashgrove::Game::Infobar
