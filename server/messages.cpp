#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

#define FEATURE(add) void add(Server& server, Game& game);
#include "server/features.inc"
#undef FEATURE

void addMessages(Server& server, Game& game) {
    server.onRefusal([&](int code, Language language) {
        auto& refusals = game.texts.at(language)["refusals"];
        const auto* words = refusals.Find(std::to_string(code));
        return (words ? *words : refusals["-1"]).GetString();
    });
#define FEATURE(add) add(server, game);
#include "server/features.inc"
#undef FEATURE
}

}  // namespace GameServer
