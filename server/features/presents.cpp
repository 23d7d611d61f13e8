/*
 * Lists a player's two present boxes and hands out what is taken from them. receivePresents goes
 * through the requested ids, and unwrap turns each present into the prize to give, or into nothing
 * when it can't be taken now, in which case it stays in its box. The reply carries what was given
 * and the box as it is afterwards.
 */
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/TimeRecover.h"
#include "game/http/master/master.h"
#include "game/http/present/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/prizes.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

struct PresentsWorld {
    std::vector<SCPrize> surprises;  // one of which is in a present for an activity
    FIELDS(surprises)
};

// What is in it; none when the player can't take it now.
std::optional<SCPrize> unwrap(const Player& player, SCPrize present) {
    namespace Define = Ashgrove::Server::Define;
    if (present.type == Define::Game::PRIZE_TYPE_ACTIVITY) {
        const auto& surprises = player.game->world<PresentsWorld>("presents").surprises;
        // The roll is used as an index, so surprises must not be empty. It comes before the check
        // for room and isn't kept: a present that stays in the box is drawn anew next time.
        present = surprises[size_t(player.game->roll(int(surprises.size())))];
    }
    if (present.type == Define::Game::PRIZE_TYPE_STAMINA) {
        const auto& refill = Ashgrove::Common::Context::FindStaminaItem(present.id);
        // A refill for PVP stays in the box for as long as PVP is locked.
        if (refill && refill->recover_type == Define::TimeRecover::PVP && player.locks.contains(Define::LockMenu::PVP))
            return {};
        present.num = 1;  // as clients count it
    }
    return hasRoom(player, present) ? std::optional(present) : std::nullopt;
}

void receivePresents(Player& player, const Http::Present::PresentRecvRequest& request,
                     Http::Present::PresentRecvResponse& reply) {
    namespace Define = Ashgrove::Server::Define;
    auto& box = (request.type == Define::Game::PRESENT_BOX_TAB_SOCIAL ? player.socialPresents : player.presents);
    for (const int64_t id : request.uniq_id) {
        const auto present = box.find(&Http::Present::SCPresent::present_id, id);
        if (!present) throw Refusal{Define::ResCode::PRESENT_RECEIVED, "It isn't in the box."};
        if (const auto prize = unwrap(player, *present)) {
            // present shares ownership of the entry, so its dvl can still be read after the erase.
            std::erase(box.entries(), present);
            const Given given = give(player, *prize);
            if (present->dvl) given.devil->skl = present->dvl->skl;  // it may have been summoned with one
            reply.rec_list.entries().push_back(std::make_shared<SCPrize>(*prize));
        } else {
            // One without room doesn't stop the others, whereas an id that isn't in the box ends
            // the request above.
            reply.is_receive_failed = true;
        }
    }
    reply.present_list = box;
}

}  // namespace

void addPresents(Server& server, Game&) {
    using namespace Http::Present;
    using namespace Ashgrove::Server::Define::Tutorial;
    server.on<PresentListRequest>([](Player& player, const auto&, PresentListResponse& reply) {
        reply.present_list = player.presents;
        reply.igt = igt(player, {INGAME_PRESENT});
    });
    server.on<PresentSocialListRequest>([](Player& player, const auto&, PresentSocialListResponse& reply) {
        reply.present_social_list = player.socialPresents;
        reply.igt = igt(player, {INGAME_PRESENT_SOCIAL});
    });
    server.on<PresentRecvRequest>(receivePresents);
}

}  // namespace GameServer
