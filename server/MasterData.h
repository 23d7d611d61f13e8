#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "framework/common/Array.h"
#include "server/language.h"

namespace Ashgrove::Http {
struct SCBDVersion;
}
namespace Ashgrove::Common::Context {
struct Tables;
}

namespace GameServer {

// The tables of the game's world, packed for the clients of each language.
class MasterData {
public:
    // Of a folder with one folder for each group. A program reads the first that it names, once.
    static const MasterData& of(const std::filesystem::path& folder);

    ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> versions(Language language) const;
    // Null when there is no such group.
    const std::string* packed(Language language, const std::string& group) const;

private:
    friend class Rules;
    explicit MasterData(const std::filesystem::path& folder);

    std::map<Language, std::map<std::string, std::string>> groups_;
    std::map<Language, std::shared_ptr<Ashgrove::Common::Context::Tables>> tables_;
};

// While one lives, the client's rules and searches (Context::FindDevil, SCDevil::BD, ...) go by the server's tables on
// this thread. Every procedure runs under one; a function that tests call as well makes its own.
class Rules {
public:
    Rules();  // in the language that is in force
    explicit Rules(Language language);
    Rules(const Rules&) = delete;
    ~Rules();

private:
    const Ashgrove::Common::Context::Tables* before_;
};

}  // namespace GameServer
