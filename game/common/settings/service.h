#pragma once

#include <string_view>

namespace Ashgrove::Common::Static {

// The services in different countries, each with its own servers and accounts.
enum class CoordinationServiceId { Development, DistributionJa, DistributionZh_hant, DistributionEn };
inline CoordinationServiceId CurrentServiceId = CoordinationServiceId::Development;

struct Service {
    CoordinationServiceId id;
    std::string_view root;  // the server that tells the addresses of all others
};

inline bool IsDevelopment(std::string_view bundleIdentifier) {
    return bundleIdentifier.find("ashgrove") != bundleIdentifier.npos;
}
// As a store writes it.
inline std::string_view GetPrice(std::string_view price) { return price; }
// Whether assets that nobody holds go after each load.
inline bool PurgeAssetBundle() { return true; }

// By the name of the application. A development build goes by the player's language and country, such as "zh", "TW".
Service findService(std::string_view bundleIdentifier, std::string_view language, std::string_view country);

// Of the present service: its web site, and what outside services know the client by; empty where it has none.
std::string_view OfficialURL();
std::string_view RavelinSecretKey();     // reminders from the server
std::string_view QuarvelCustomScheme();  // of the addresses that lead back from the reward campaign
std::string_view CrashReportAppKey();

}  // namespace Ashgrove::Common::Static
