#include "server/Game.h"

#include "server/Server.h"

namespace GameServer {

std::shared_ptr<Player> Game::addPlayer(const std::string& account, const std::string& uuid) {
    const auto player = std::make_shared<Player>();
    player->account = account;
    player->uuid = uuid;
    player->id = 1000 + int(players.size());
    player->transferId = newToken().substr(0, 10);
    return players[account] = player;
}

}  // namespace GameServer
