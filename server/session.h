#pragma once

#include "game/http/messages.h"
#include "server/Server.h"

namespace GameServer {

void logIn(Game& game, Server::Session& session, const Http::LoginRequest& request, Http::LoginResponse& reply);

// The messages under "dbg/", which let anybody choose an account and skip the tutorial: never for a players' server.
void addDeveloperMessages(Server& server, Game& game);

}  // namespace GameServer
