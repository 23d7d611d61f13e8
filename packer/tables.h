#pragma once

#include <filesystem>
#include <string>

namespace Packing {

// A group of the master data as one JSON object, out of a folder with a file for each of its tables.
std::string joinTables(const std::filesystem::path& folder);

// Gives the game's rules the master data in this folder, as a client has them after its login.
void loadMasterData(const std::filesystem::path& content);

}  // namespace Packing
