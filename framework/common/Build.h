#pragma once

#include <filesystem>
#include <string>

namespace ZORNFW::Common::Build {

// Which build of the client this is: its version, the number of changes that it was made from, and the name under which
// the application is known. The name also says which service the client belongs to.
extern const std::string version;
extern const std::string revision;
extern const std::string bundleIdentifier;

extern const std::string time, branch;  // of its last change: "2026/01/07 12:00:00", "main"
inline std::string GetBundleName() { return bundleIdentifier.substr(bundleIdentifier.rfind('.') + 1); }

// The revision that a developer's tools have noted in a file such as Temp/gitinfo.txt: -1 when there is none, 0 when it
// isn't a number.
int notedRevision(const std::filesystem::path& file);

}  // namespace ZORNFW::Common::Build
