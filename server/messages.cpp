#include "server/Game.h"

namespace GameServer {

void addBattle(Server& server, Game& game);
void addSession(Server& server, Game& game);
void addTutorial(Server& server, Game& game);

void addMessages(Server& server, Game& game) {
    for (const auto add : {addSession, addBattle, addTutorial}) add(server, game);
}

}  // namespace GameServer
