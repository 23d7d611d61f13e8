#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "server/language.h"

namespace GameServer {

// What an address names below the folder that it is looked for in; none when it would lead out of there.
std::optional<std::filesystem::path> placeInFolder(const std::string& address);

// The pages that the game shows inside itself: notices, help, rules. What is written in content/web/ gets the colours
// of the game's theme around it.
class WebSite {
public:
    // The folder with the files of the bundle server has the pictures.
    WebSite(const std::filesystem::path& content, std::filesystem::path bundles);

    struct File {
        std::string type, bytes;
    };
    // "ja/help/basic/" is ja/help/basic.html. A folder such as "ja/webinfo/all/", of which nothing is written, has all
    // the pages beside it on one.
    std::optional<File> find(const std::string& address) const;
    // A whole page, of what stands in its body.
    std::string framed(const std::string& body, Language language) const;

private:
    std::filesystem::path pages_, bundles_;
    std::string frame_;
};

}  // namespace GameServer
