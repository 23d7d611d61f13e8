#pragma once

#include <string>

namespace ZORNFW::Common::Build {

// Which build of the client this is: its version, the number of changes that it was made from, and the name under which
// the application is known. The name also says which service the client belongs to.
extern const std::string version;
extern const std::string revision;
extern const std::string bundleIdentifier;

}  // namespace ZORNFW::Common::Build
