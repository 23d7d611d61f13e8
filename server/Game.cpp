#include "server/Game.h"

#include "engine/files.h"
#include "server/Server.h"

namespace GameServer {

Game::Game(const std::filesystem::path& content) : content(content), masterData(content / "master") {
    const std::string words = engine::readFile(content / "texts/server.json").value();
    for (const Language language : languages)
        texts[language] = ZORNFW::Common::Json::Data::CreateFromJsonText(inLanguage(language, words)).value();
}

std::shared_ptr<Player> Game::addPlayer(const std::string& account, const std::string& uuid) {
    const auto player = std::make_shared<Player>();
    player->account = account;
    player->uuid = uuid;
    player->id = 1000 + int(players.size());
    player->transferId = newToken().substr(0, 10);
    return players[account] = player;
}

}  // namespace GameServer
