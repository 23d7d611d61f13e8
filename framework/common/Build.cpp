#include "framework/common/Build.h"

namespace ZORNFW::Common::Build {

const std::string version = BUILD_VERSION;
const std::string revision = BUILD_REVISION;
const std::string bundleIdentifier = BUNDLE_IDENTIFIER;

}  // namespace ZORNFW::Common::Build
