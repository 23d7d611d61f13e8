/*
 * Passes on what comes along with a reply: orders if there are some, and a lock flag other than
 * -1, where onLock fires only if UpdateLockFlag() returns true.
 */
#include "game/common/connect/Connect.h"

#include "game/common/session/Session.h"

namespace Ashgrove::Game::Connect {

void takeIn(const Http::Response& reply) {
    if (reply.orders) onOrders(reply.orders);
    if (reply.lock_flag != -1 && Common::Context::UpdateLockFlag(reply.lock_flag)) onLock();
}

}  // namespace Ashgrove::Game::Connect
