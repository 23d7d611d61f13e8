/*
 * Names the mascot's views to the catalogue, including the one from the login bonus namespace.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/mascot/BobbetVideoView.h"
#include "game/features/mascot/FaqView.h"

namespace Ashgrove::Game::Faq {

void list(Catalogue& all) { all.components<LoginBonus::BobbetView, FaqView, BobbetVideoView>(); }

}  // namespace Ashgrove::Game::Faq
