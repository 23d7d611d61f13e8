#include "server/Game.h"

#include "engine/base/files.h"
#include "framework/json/writing.h"
#include "server/Server.h"

namespace GameServer {
namespace {

struct Players {
    ZORNFW::Common::Array<Player> players;
    FIELDS(players)
};

}  // namespace

Game::Game(const std::filesystem::path& content) : content(content), masterData(content / "master") {
    const std::string words = engine::readFile(content / "world/words.json").value();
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

std::shared_ptr<Player> Game::addSeasonedPlayer() {
    const auto player = addPlayer(newToken(), newToken());
    player->name = "アキラ";
    player->tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
    return player;
}

void Game::savePlayers(const std::filesystem::path& file) const {
    std::vector<std::shared_ptr<Player>> all;
    for (const auto& [account, player] : players) all.push_back(player);
    engine::writeFile(file, toJson(Players{ZORNFW::Common::Array<Player>(all)}));
}

void Game::loadPlayers(const std::filesystem::path& file) {
    const auto json = engine::readFile(file);
    if (!json) return;
    for (const auto& player : ZORNFW::Common::Json::Reader(*json).read<Players>().players)
        players[player.account] = std::make_shared<Player>(player);
}

}  // namespace GameServer
