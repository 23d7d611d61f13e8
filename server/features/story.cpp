#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/Stories.h"

namespace GameServer {

using namespace Ashgrove::Http;

void addStory(Server& server, Game& game) {
    const auto stories = std::make_shared<const Stories>(game.content / "stories");

    server.on<Drama::DramaRequest>([=](Player& player, const Drama::DramaRequest& request, Stories::Script& reply) {
        const auto script = stories->find(request.path, player.language);
        if (!script) throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "There is no such story."};
        reply = *script;
        player.knownStories.insert(request.path);
    });

    server.on<Drama::DramaFetchAllRequest>(
        [=](Player&, const auto&, Drama::DramaFetchAllResponse& reply) { reply.paths.entries() = stories->paths(); });
}

}  // namespace GameServer
