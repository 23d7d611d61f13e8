#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

void addBattle(Server& server, Game& game);
void addChat(Server& server, Game& game);
void addSession(Server& server, Game& game);
void addSetting(Server& server, Game& game);
void addStory(Server& server, Game& game);
void addTutorial(Server& server, Game& game);

void addMessages(Server& server, Game& game) {
    server.onRefusal([&](int code, Language language) {
        auto& refusals = game.texts.at(language)["refusals"];
        const auto* words = refusals.Find(std::to_string(code));
        return (words ? *words : refusals["-1"]).GetString();
    });
    for (const auto add : {addSession, addBattle, addChat, addSetting, addStory, addTutorial}) add(server, game);
}

}  // namespace GameServer
