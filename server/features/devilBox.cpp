#include "game/http/define/ResCode.h"
#include "game/http/devil/messages.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/prizes.h"

namespace GameServer {

using namespace Http::Devil;

void addDevilBox(Server& server, Game&) {
    server.on<DevilDescriptionRequest>([](const DevilDescriptionRequest& request, DevilDescriptionResponse& reply) {
        const auto& kind = Ashgrove::Common::Context::FindDevil(request.id);
        if (!kind) throw Refusal{Code::DATA_NOT_EXIST, "There is no such devil."};
        reply.desc = kind->desc;
    });

    server.on<DevilWatchRequest>([](Player& player, const DevilWatchRequest& request, Http::Response&) {
        ownDevil(player, request.uniq)->is_new = false;
    });

    server.on<DevilLockRequest>([](Player& player, const DevilLockRequest& request, Http::Response&) {
        ownDevil(player, request.uniq)->is_lck = request.is_lock;
    });

    server.on<DevilCardCapacityUpExecRequest>([](Player& player, const auto&, DevilCardCapacityUpExecResponse& reply) {
        const auto next = nextCapacity(player);
        if (!next->consume) throw Refusal{Code::SHOP_CANNOT_CARD_LIMIT, "The box can't grow any more."};
        take(player, price(next->consume->type, next->consume->num));
        player.devilRoom = next->after;
        reply.capacity_up = nextCapacity(player);
    });
}

}  // namespace GameServer
