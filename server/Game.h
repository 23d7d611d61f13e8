#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "framework/json/Data.h"
#include "server/MasterData.h"
#include "server/Player.h"

namespace GameServer {

class Server;

// The world that the server plays.
struct Game {
    explicit Game(const std::filesystem::path& content);

    std::filesystem::path content;
    MasterData masterData;
    std::map<Language, ZORNFW::Common::Json::Data> texts;    // what the server itself says
    std::map<std::string, std::shared_ptr<Player>> players;  // by account

    int64_t gatekeeperDamage = 0;  // that all players have done to the gate dungeon's keeper

    std::shared_ptr<Player> addPlayer(const std::string& account, const std::string& uuid);
    // One who is through with all tutorials, and whose box and purse reach every feature.
    std::shared_ptr<Player> addSeasonedPlayer();

    // From one run of the server to the next. A file that isn't there holds nobody.
    void savePlayers(const std::filesystem::path& file) const;
    void loadPlayers(const std::filesystem::path& file);
};

// Makes the server answer every message that the client knows. Each feature has a file of its own in features/ and a
// line in features.inc.
void addMessages(Server& server, Game& game);

}  // namespace GameServer
