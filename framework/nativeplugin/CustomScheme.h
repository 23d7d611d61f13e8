#pragma once

#include <optional>
#include <string>
#include <vector>

namespace ZORNFW::Common::NativePlugin {

// The addresses by which the client was opened, such as the link of an invitation. Each is kept, also over restarts,
// until the campaign that it belongs to has dealt with it.
class CustomScheme {
public:
    // Takes in the addresses of the last launch; true when that is done.
    static bool AnalyzeCustomScheme();
    static bool IsReady() { return isReady_; }

    static std::vector<std::string> GetURLSchemeList();
    static void SetURLSchemeList(const std::vector<std::string>& addresses);
    // The first that begins with this scheme and "://".
    static std::optional<std::string> FindURLScheme(const std::string& scheme);
    static void EraseURLScheme(const std::string& address);

private:
    static inline bool isReady_ = false;
};

}  // namespace ZORNFW::Common::NativePlugin
