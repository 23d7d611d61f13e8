#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

#include "game/http/drama/messages.h"
#include "server/language.h"

namespace GameServer {

// The scripts of all stories and tutorials, compiled from the form that content/stories/README.md describes. A line
// that can't be read throws, with its file and number.
class Stories {
public:
    using Script = Ashgrove::Http::Drama::DramaResponse;
    struct Speaker {
        std::string figure, name, name_zh;
    };
    using Cast = std::map<std::string, Speaker, std::less<>>;

    Stories() = default;
    explicit Stories(const std::filesystem::path& folder);
    // One more file, by its path without the ending.
    void add(const std::string& path, std::string_view text);

    const Script* find(const std::string& path, Language language) const;
    std::vector<std::string> paths() const;

private:
    void compile(const std::string& path, std::string_view text, Cast& cast);

    Cast cast_;
    std::map<std::string, std::map<Language, Script>> scripts_;
};

}  // namespace GameServer
