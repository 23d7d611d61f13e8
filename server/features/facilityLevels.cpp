/*
 * Raises a facility by one purchase: it picks the upgrade that can be bought, takes its price,
 * stores the new level and notes the deed. The reply is built last, so that it shows the player
 * and the facility after the payment.
 */
#include "game/http/define/ResCode.h"
#include "game/http/facility/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/facilities.h"
#include "server/prizes.h"
#include "server/profile.h"

namespace GameServer {
namespace {

void raiseFacility(Player& player, const Http::Facility::FacilityLevelUpRequest& request,
                   Http::Facility::FacilityLevelUpResponse& reply) {
    namespace Define = Ashgrove::Server::Define;
    const auto facility = facilityOf(player, request.id);
    if (!facility->is_open) throw Refusal{Define::ResCode::FACILITY_LOCK, "The facility is closed."};
    // The first step marked as possible is taken, and its own level is stored, not the old level
    // plus one.
    const auto next = facility->upgrade.find(&Http::Facility::SCFacilityUpgrade::can_upgrade, true);
    if (!next) throw Refusal{Define::ResCode::FACILITY_CANNOT_UPGRADE, "No level can be bought now."};
    take(player, price(next->require_type, next->require_num));
    player.facilityLevels[request.id] = next->level;
    note(player, Deed::facilityRaised, request.id);
    reply.usr = usr(player);
    reply.fac = facilityOf(player, request.id);
}

}  // namespace

void addFacilityLevels(Server& server, Game&) { server.on<Http::Facility::FacilityLevelUpRequest>(raiseFacility); }

}  // namespace GameServer
