#pragma once

#include <filesystem>

namespace GameServer {

// The certificate by which the client knows this server, and its private key.
struct Certificate {
    std::filesystem::path certificate, key;
};

// Those in the folder; made when there are none, for "localhost" alone.
Certificate findCertificate(const std::filesystem::path& folder);

}  // namespace GameServer
