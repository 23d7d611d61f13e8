#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "game/http/BaseData.h"

namespace GameServer {

// The tables of the game's world, packed for the clients.
class MasterData {
public:
    // One file for each group.
    explicit MasterData(const std::filesystem::path& folder);

    ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> versions() const;
    // Null when there is no such group.
    const std::string* packed(const std::string& group) const;

    // What the server itself goes by.
    Ashgrove::Http::SCBD1 general;
    Ashgrove::Http::SCBD2 devils;
    // Throws when there is no such kind.
    const Ashgrove::Http::Devil::SCBD& findDevil(int id) const;

private:
    std::map<std::string, std::string> groups_;
};

}  // namespace GameServer
