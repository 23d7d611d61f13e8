#include "framework/common/Build.h"

namespace ZORNFW::Common::Build {

const std::string version = BUILD_VERSION;
const std::string revision = BUILD_REVISION;
const std::string bundleIdentifier = BUNDLE_IDENTIFIER;
const std::string time = BUILD_TIME;
const std::string branch = BUILD_BRANCH;

}  // namespace ZORNFW::Common::Build
