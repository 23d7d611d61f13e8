/*
 * Stores a service id for a player and pays the campaign reward, with one handler behind both
 * reward requests that sends the prizes as presents.
 */
#include "framework/common/server/ResCode.h"
#include "game/http/services/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/prizes.h"

namespace GameServer {
namespace {

struct CampaignReward {
    Array<SCPrize> prizes;
    std::string title, msg;  // on the present, and for the player
    FIELDS(prizes, title, msg)
};

struct Services {
    static constexpr const char* savedAs = "services";
    std::string tolvaneId;
    std::set<std::string> rewardedAddresses;
    FIELDS(tolvaneId, rewardedAddresses)
};

}  // namespace

void addServices(Server& server, Game& game) {
    using namespace Http::Services;
    server.on<RegistTolvaneIdRequest>([](Player& player, const auto& request, Http::Response&) {
        player.state<Services>().tolvaneId = request.tolvane_id;
    });

    const auto reward = [&game](Player& player, const auto& request, RewardResponse& reply) {
        // insert both tests and marks the address, before anything is sent. The set serves both
        // requests, so an address rewarded through one is refused through the other; it is kept by
        // player, so others can still use the same address.
        if (!player.state<Services>().rewardedAddresses.insert(request.url_scheme).second)
            throw Refusal{ZORNFW::Common::Server::ResCode::QUARVEL_REWARD_CAMP_DOUBLE, "It has been rewarded."};
        const auto& world = game.world<CampaignReward>("campaign", player.language);
        for (const SCPrize& prize : world.prizes) sendPresent(player, prize, world.title);
        reply.reward_id = 1;
        reply.info_msg = world.msg;
    };
    server.on<QuarvelRewardRequest>(reward);
    server.on<MireletRewardRequest>(reward);
}

}  // namespace GameServer
