#include "engine/device/LinkBox.h"

#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include "engine/base/log.h"

namespace engine {
namespace {

int openLinkSocket() { return socket(AF_UNIX, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0); }

// None when the path is too long for a socket.
std::optional<sockaddr_un> addressOf(const std::filesystem::path& place) {
    sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
    const std::string& path = place.native();
    if (path.size() >= sizeof address.sun_path) return {};
    path.copy(address.sun_path, path.size());
    return address;
}

}  // namespace

LinkBox::LinkBox(const std::filesystem::path& place) : place_(place), socket_(openLinkSocket()) {
    std::error_code ignored;
    std::filesystem::create_directories(place.parent_path(), ignored);
    std::filesystem::remove(place, ignored);  // of a client that was killed
    const auto address = addressOf(place);
    if (!address || bind(socket_, reinterpret_cast<const sockaddr*>(&*address), sizeof *address) != 0)
        logWarning("links can't be opened while the client runs");
}

LinkBox::~LinkBox() {
    close(socket_);
    std::error_code ignored;
    std::filesystem::remove(place_, ignored);
}

std::vector<std::string> LinkBox::take() {
    std::vector<std::string> links;
    char link[4096];
    for (ssize_t length; (length = recv(socket_, link, sizeof link, 0)) >= 0;) links.emplace_back(link, size_t(length));
    return links;
}

bool LinkBox::post(const std::filesystem::path& place, const std::vector<std::string>& links) {
    if (links.empty()) return post(place, {""});
    const auto address = addressOf(place);
    const int sender = openLinkSocket();
    const bool isTaken =
        address && std::ranges::all_of(links, [&](const std::string& link) {
            return sendto(sender, link.data(), link.size(), 0, reinterpret_cast<const sockaddr*>(&*address),
                          sizeof *address) == ssize_t(link.size());
        });
    close(sender);
    return isTaken;
}

}  // namespace engine
