/*
 * Reads the region from the time zone settings and saves the recent log to a file.
 */
#include "framework/nativeplugin/bridges.h"

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Folders.h"

namespace ZORNFW::Common::NativePlugin {

std::string GetDeviceRegion() {
    std::error_code missing;
    const char* chosen = std::getenv("TZ");
    const auto zone = chosen ? std::filesystem::path(chosen) : std::filesystem::read_symlink("/etc/localtime", missing);
    // Both "Asia/Tokyo" and "/usr/share/zoneinfo/Asia/Tokyo" give "Asia". A link to "zoneinfo/UTC"
    // has no region, and an unreadable link leaves an empty path.
    const std::string region = zone.parent_path().filename();
    return region == "zoneinfo" ? "" : region;
}

std::filesystem::path SaveLogs() {
    const auto file = engine::Folders::current().data() / "log.txt";
    engine::writeFile(file, engine::recentLog());
    return file;
}

}  // namespace ZORNFW::Common::NativePlugin
