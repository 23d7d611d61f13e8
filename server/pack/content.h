#pragma once

#include <filesystem>

namespace GameServer::Pack {

class Packer;

// What content/ offers to the bundle server, kind by kind.
void addSounds(Packer& packer, const std::filesystem::path& content);

}  // namespace GameServer::Pack
