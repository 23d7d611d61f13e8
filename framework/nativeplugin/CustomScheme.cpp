/*
 * Keeps the addresses in a single preference, joined by semicolons. Each operation reads the whole
 * list from there, and each change writes it back whole, so no copy in memory can go stale. Launch
 * addresses are appended behind those already stored.
 */
#include "framework/nativeplugin/CustomScheme.h"

#include <sstream>

#include "engine/device/Device.h"
#include "engine/device/Preferences.h"

namespace ZORNFW::Common::NativePlugin {
namespace {

constexpr const char* key = "ZornfwCustomScheme";
constexpr char delimiter = ';';

// The delimiter as addresses write it inside themselves
std::string withoutDelimiter(const std::string& address) {
    std::string escaped;
    for (const char c : address) c == delimiter ? escaped += "%3B" : escaped += c;
    return escaped;
}

}  // namespace

bool CustomScheme::AnalyzeCustomScheme() {
    auto& launched = engine::Device::current().launchAddresses;
    if (!launched.empty()) {
        std::vector<std::string> addresses = GetURLSchemeList();
        addresses.insert(addresses.end(), launched.begin(), launched.end());
        SetURLSchemeList(addresses);
        // Cleared only after storing, so that a second call doesn't append the same addresses
        // again.
        launched.clear();
    }
    return isReady_ = true;
}

std::vector<std::string> CustomScheme::GetURLSchemeList() {
    std::vector<std::string> addresses;
    std::istringstream stored(engine::Preferences::current().text(key));
    // Empty pieces are skipped, so an empty preference gives an empty list.
    for (std::string address; std::getline(stored, address, delimiter);)
        if (!address.empty()) addresses.push_back(address);
    return addresses;
}

void CustomScheme::SetURLSchemeList(const std::vector<std::string>& addresses) {
    std::string stored;
    for (const std::string& address : addresses) {
        if (!stored.empty()) stored += delimiter;
        stored += withoutDelimiter(address);
    }
    engine::Preferences::current().set(key, stored);
}

std::optional<std::string> CustomScheme::FindURLScheme(const std::string& scheme) {
    for (const std::string& address : GetURLSchemeList())
        if (address.starts_with(scheme + "://")) return address;
    return {};
}

void CustomScheme::EraseURLScheme(const std::string& address) {
    std::vector<std::string> addresses = GetURLSchemeList();
    // The stored addresses are escaped, so the given one must be too before it can match. Equal
    // copies all go at once.
    if (std::erase(addresses, withoutDelimiter(address)) > 0) SetURLSchemeList(addresses);
}

}  // namespace ZORNFW::Common::NativePlugin
