#pragma once

#include <string>
#include <string_view>

namespace GameServer {

// By the number that clients call it.
enum class Language { Japanese = 0, Chinese = 3 };

inline constexpr Language languages[] = {Language::Japanese, Language::Chinese};

// A JSON text as players of one language get it: of "name": "炎", "name_zh": "火焰" only one stays, as the "name".
std::string inLanguage(Language language, const std::string& json);

}  // namespace GameServer
