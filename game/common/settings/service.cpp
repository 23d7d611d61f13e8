/*
 * Picks a service and its root server by the application's name, and gives out the addresses and
 * keys that belong to the present service. findService only returns what it finds. The other
 * functions read CurrentServiceId at each call, so they answer for development until that is
 * assigned.
 */
#include "game/common/settings/service.h"

#include "game/common/settings/release.h"

namespace Ashgrove::Common::Static {

Service findService(std::string_view bundleIdentifier, std::string_view language, std::string_view country) {
    using enum CoordinationServiceId;
    // Whole names are compared, so a name with one more ending counts as a development build.
    if (bundleIdentifier == "com.orvane.fenmoor.zh_hant" || bundleIdentifier == "com.orvane.fenmoor.zhhant")
        return {DistributionZh_hant, Settings::rootChinese};
    if (bundleIdentifier == "com.orvane.fenmoor") return {DistributionJa, Settings::rootJapanese};
    // Chinese counts as Traditional except in China and Singapore: "zh" with "TW" or with no
    // country gives true, "zh" with "CN" false.
    const bool readsTraditionalChinese = language == "zh" && country != "CN" && country != "SG";
    return {Development, readsTraditionalChinese ? Settings::rootChineseDevelopment
                         : language == "ja"      ? Settings::rootJapanese
                                                 : Settings::rootJapaneseDevelopment};
}

std::string_view OfficialURL() {
    using enum CoordinationServiceId;
    return CurrentServiceId == Development || CurrentServiceId == DistributionJa ? Settings::officialUrlJapanese
                                                                                 : Settings::officialUrlChinese;
}

std::string_view RavelinSecretKey() {
    switch (CurrentServiceId) {
        case CoordinationServiceId::Development:
            return Settings::pushKey;
        case CoordinationServiceId::DistributionJa:
            return Settings::pushKeyJapanese;
        case CoordinationServiceId::DistributionZh_hant:
            return Settings::pushKeyChinese;
        case CoordinationServiceId::DistributionEn:
            return {};
    }
    // Reached only if the id holds a number outside the enum. Without a default, the compiler can
    // warn when a new service has no case.
    return {};
}

std::string_view QuarvelCustomScheme() {
    return CurrentServiceId == CoordinationServiceId::DistributionZh_hant ? "ashgrove.zh.quarvel" : "ashgrove.quarvel";
}

std::string_view CrashReportAppKey() {
    switch (CurrentServiceId) {
        case CoordinationServiceId::Development:
            return Settings::crashReportKey;
        case CoordinationServiceId::DistributionZh_hant:
            return Settings::crashReportKeyChinese;
        // Takes in DistributionJa and DistributionEn, and any service that is added without a case
        // of its own.
        default:
            return Settings::crashReportKeyJapanese;
    }
}

}  // namespace Ashgrove::Common::Static
