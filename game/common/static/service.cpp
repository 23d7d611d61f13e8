/*
 * Chooses the service and its root server from the application's identifier, and goes by the
 * player's language and country for an identifier it doesn't know.
 */
#include "game/common/static/service.h"

#include "game/common/settings.h"

namespace Ashgrove::Common::Static {

Service findService(std::string_view bundleIdentifier, std::string_view language, std::string_view country) {
    using enum CoordinationServiceId;
    if (bundleIdentifier == "com.orvane.fenmoor.zh_hant" || bundleIdentifier == "com.orvane.fenmoor.zhhant")
        return {DistributionZh_hant, Settings::rootChinese};
    if (bundleIdentifier == "com.orvane.fenmoor") return {DistributionJa, Settings::rootJapanese};
    // "zh" with "TW" or with no country gives rootChineseDevelopment. "zh" with "CN" or "SG" ends
    // at rootJapaneseDevelopment, just as "en" does.
    const bool readsTraditionalChinese = language == "zh" && country != "CN" && country != "SG";
    return {Development, readsTraditionalChinese ? Settings::rootChineseDevelopment
                         : language == "ja"      ? Settings::rootJapanese
                                                 : Settings::rootJapaneseDevelopment};
}

}  // namespace Ashgrove::Common::Static
