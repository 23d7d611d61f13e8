#include "server/language.h"

#include <regex>

namespace GameServer {

std::string inLanguage(Language language, const std::string& json) {
    // Texts, or lists of them.
    static const std::regex both(R"re("(\w+)": ("[^"]*"|\["[^\]]*\]),\s+"\1_zh": ("[^"]*"|\["[^\]]*\]))re");
    return std::regex_replace(json, both, language == Language::Chinese ? "\"$1\": $3" : "\"$1\": $2");
}

}  // namespace GameServer
