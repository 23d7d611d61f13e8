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

// By the name of the application. A development build goes by the player's language and country, such as "zh", "TW".
Service findService(std::string_view bundleIdentifier, std::string_view language, std::string_view country);

}  // namespace Ashgrove::Common::Static
