#include "server/Game.h"

namespace GameServer {

void addSession(Server& server, Game& game);

void addMessages(Server& server, Game& game) {
    for (const auto add : {addSession}) add(server, game);
}

}  // namespace GameServer
