#pragma once

#include <filesystem>
#include <string>

// What phones do natively. Their memory's figures are in engine/base/memory.h.
namespace ZORNFW::Common::NativePlugin {

// The first half of the device's time zone, such as "Asia"; empty when it doesn't say.
std::string GetDeviceRegion();
// Writes the last lines of the log below the client's data, and says where.
std::filesystem::path SaveLogs();

}  // namespace ZORNFW::Common::NativePlugin
