/*
 * Registers the order notice with the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/order/NoticeView.h"

namespace Ashgrove::Game::Order {

void list(Catalogue& all) { all.components<NoticeView>(); }

}  // namespace Ashgrove::Game::Order
