#pragma once

#include <string>

namespace ZORNFW::Common::Build {

// Which build of the client this is: its version, the number of changes that it was made from, and the name under which
// the application is known. The name also says which service the client belongs to.
extern const std::string version;
extern const std::string revision;
extern const std::string bundleIdentifier;

extern const std::string time, branch;  // of its last change: "2026/01/07 12:00:00", "main"
inline std::string GetBundleName() { return bundleIdentifier.substr(bundleIdentifier.rfind('.') + 1); }

}  // namespace ZORNFW::Common::Build
