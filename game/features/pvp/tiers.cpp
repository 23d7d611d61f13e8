/*
 * Looks up rows of the master's tier table by id or by points. The searches by points count on
 * rows in rising order of need_point.
 */
#include "game/features/pvp/tiers.h"

#include "game/http/master/master.h"

namespace Ashgrove::Game::Pvp {

const SCBDPvpTier* findTier(int id) {
    for (const SCBDPvpTier& tier : Common::Context::master().pvpTier)
        if (tier.id == id) return &tier;
    return nullptr;
}

// The first row is never returned, even if it needs more points than the player has, because
// tierAt already gives it to everyone.
const SCBDPvpTier* tierAbove(int points) {
    for (bool isFirst = true; const SCBDPvpTier& tier : Common::Context::master().pvpTier)
        if (!std::exchange(isFirst, false) && tier.need_point > points) return &tier;
    return nullptr;
}

// With rows that need 0, 100 and 200, 150 points reach the second row here, and tierAbove gives
// the third.
int tierAt(int points) {
    int reached = 0;
    for (const SCBDPvpTier& tier : Common::Context::master().pvpTier)
        if (reached == 0 || tier.need_point <= points) reached = tier.id;
    return reached;
}

}  // namespace Ashgrove::Game::Pvp
