#include "framework/common/Build.h"

#include "engine/base/files.h"
#include "engine/base/numbers.h"

namespace ZORNFW::Common::Build {

const std::string version = BUILD_VERSION;
const std::string revision = BUILD_REVISION;
const std::string bundleIdentifier = BUNDLE_IDENTIFIER;
const std::string time = BUILD_TIME;
const std::string branch = BUILD_BRANCH;

int notedRevision(const std::filesystem::path& file) {
    auto noted = engine::readFile(file);
    if (!noted) return -1;
    std::erase_if(*noted, [](char c) { return c == ' ' || c == '\r' || c == '\n'; });
    return engine::parseNumber<int>(*noted).value_or(0);
}

}  // namespace ZORNFW::Common::Build
