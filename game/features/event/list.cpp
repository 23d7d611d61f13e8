/*
 * Hands the badge, the ticker and both bonus balloons to the catalogue, all in a single call.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/event/BadgeView.h"
#include "game/features/event/TickerView.h"
#include "game/features/event/balloons.h"

namespace Ashgrove::Game::Event {

void list(Catalogue& all) {
    all.components<BadgeView, TickerView, EventBonusBalloon::DiscountView, EventBonusBalloon::MultiplyView>();
}

}  // namespace Ashgrove::Game::Event
