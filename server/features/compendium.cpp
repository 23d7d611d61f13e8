#include "game/features/devil/compendium.h"

#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "game/http/pictures/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/devils.h"
#include "server/prizes.h"

namespace GameServer {
namespace {

struct CompendiumLocks {
    static constexpr const char* savedAs = "compendium locks";
    std::set<int> kinds;
    FIELDS(kinds)
};

SCPrize compendiumTickets(int number) { return item(Ashgrove::Server::Define::Item::PICTURES_TICKET, number); }

int registeredArchetypes(const Player& player, int kind) {
    int flags = 0;
    if (player.compendium.contains(kind))
        for (const int archetype : player.compendium.at(kind)) flags |= Ashgrove::Game::Devil::archetypeFlag(archetype);
    return flags;
}

}  // namespace

void addCompendium(Server& server, Game&) {
    using namespace Http::Pictures;
    namespace Code = Ashgrove::Server::Define::ResCode;
    namespace Context = Ashgrove::Common::Context;

    server.on<PicturesRequest>([](Player& player, const auto&, PicturesResponse& reply) {
        for (const auto& kind : Context::master().devil) {
            const SCPictureDevil entry{kind->id, registeredArchetypes(player, kind->id), analysedOf(player, kind->id)};
            if (kind->pictures_no > 0 && (entry.type_flag != 0 || entry.analyze != 0))
                reply.pictures_devil_data.entries().push_back(std::make_shared<SCPictureDevil>(entry));
        }
        reply.limit_devil_num = player.devilRoom;
        reply.have_devil_num = int(player.devils.size());
        reply.cost_resource = owned(player, compendiumTickets(0));
    });

    server.on<PicturesBrowseExecRequest>(
        [](Player& player, const PicturesBrowseExecRequest& request, PicturesBrowseExecResponse& reply) {
            const auto& kind = Context::FindDevil(request.devil_id);
            if (!kind || kind->pictures_no <= 0 || !player.compendium[kind->id].contains(request.arche_type))
                throw Refusal{Code::PICTURES_NOT_REGISTERED, "It isn't registered."};
            if (isBoxFull(player)) throw Refusal{Code::PICTURES_CANNOT_SUMMON_A_DEMON, "The box is full."};
            take(player, compendiumTickets(Ashgrove::Game::Devil::GetCost(*kind, request.arche_type)));
            addDevil(player, makeDevil(kind->id, 1, request.arche_type));
            reply.have_devil_num = int(player.devils.size());
            reply.cost_resource = owned(player, compendiumTickets(0));
        });

    server.on<PicturesRegistrationLockRequest>(
        [](Player& player, const PicturesRegistrationLockRequest& request, PicturesRegistrationLockResponse& reply) {
            if (registeredArchetypes(player, request.devil_id) == 0)
                throw Refusal{Code::PICTURES_NOT_REGISTERED, "It isn't registered."};
            std::set<int>& locked = player.state<CompendiumLocks>().kinds;
            reply.is_lock = locked.insert(request.devil_id).second;
            if (!reply.is_lock) locked.erase(request.devil_id);
        });
}

}  // namespace GameServer
