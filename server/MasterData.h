#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "engine/base/gzip.h"
#include "framework/json/Reader.h"
#include "game/http/BaseData.h"
#include "server/language.h"

namespace GameServer {

// The tables of the game's world, packed for the clients of each language.
class MasterData {
public:
    // One folder for each group.
    explicit MasterData(const std::filesystem::path& folder);

    ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> versions(Language language) const;
    // Null when there is no such group.
    const std::string* packed(Language language, const std::string& group) const;
    // A group's records, such as SCBD2.
    template <class Group>
    Group read(Language language, const std::string& group) const {
        return ZORNFW::Common::Json::Reader(engine::gunzip(*packed(language, group)).value()).read<Group>();
    }

    // What the server itself goes by.
    Ashgrove::Http::SCBD1 general;
    Ashgrove::Http::SCBD2 devils;
    // Throws when there is no such kind.
    const Ashgrove::Http::Devil::SCBD& findDevil(int id) const;

private:
    std::map<Language, std::map<std::string, std::string>> groups_;
};

}  // namespace GameServer
