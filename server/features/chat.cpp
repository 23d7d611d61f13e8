#include "game/http/chat/messages.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;

// Everybody gets in, but nobody says anything.
void addChat(Server& server, Game&) {
    server.on<Chat::ChatEntryRequest>([](Player&, const auto&, auto& reply) { reply.key = newToken(); });
    server.on<Chat::ChatStartRequest>([](const auto&, auto&) {});
}

}  // namespace GameServer
