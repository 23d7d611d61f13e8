#include "server/Game.h"

namespace GameServer {

void addSession(Server& server, Game& game);
void addTutorial(Server& server, Game& game);

void addMessages(Server& server, Game& game) {
    for (const auto add : {addSession, addTutorial}) add(server, game);
}

}  // namespace GameServer
