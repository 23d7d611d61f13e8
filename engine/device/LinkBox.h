#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace engine {

// Where the client that runs gets the links that the player opens meanwhile. On a phone, the system brings them.
class LinkBox {
public:
    explicit LinkBox(const std::filesystem::path& place);
    ~LinkBox();
    LinkBox(const LinkBox&) = delete;

    std::vector<std::string> take();
    // False when no client runs.
    static bool post(const std::filesystem::path& place, const std::vector<std::string>& links);

private:
    std::filesystem::path place_;
    int socket_;
};

}  // namespace engine
