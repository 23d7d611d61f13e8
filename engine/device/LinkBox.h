#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace engine {

// Where the client that runs hears that the player has started it again, or opened links. On a phone, the system tells
// it.
class LinkBox {
public:
    explicit LinkBox(const std::filesystem::path& place);
    ~LinkBox();
    LinkBox(const LinkBox&) = delete;

    // An empty one for a start without links.
    std::vector<std::string> take();
    // False when no client runs.
    static bool post(const std::filesystem::path& place, const std::vector<std::string>& links);

private:
    std::filesystem::path place_;
    int socket_;
};

}  // namespace engine
