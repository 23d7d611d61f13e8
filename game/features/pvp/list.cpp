/*
 * Names the arena's five widget components to the catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/pvp/widgets.h"

namespace Ashgrove::Game::Pvp {

void list(Catalogue& all) { all.components<EmblemView, IconTierView, TierUpDialogView, RankingView, WinCountView>(); }

}  // namespace Ashgrove::Game::Pvp
