#pragma once

#include <array>
#include <string_view>

namespace ZORNFW::Ab::Define {

inline constexpr std::string_view LIST_FILENAME = "ab_list.txt";
inline constexpr std::string_view HASH_FILENAME = "hash_file.txt";

// Bundles (Asset, Pack) are archives of named objects; all other files are plain bytes.
enum class EntryType { None = -1, Asset, Raw, AssetDirectory, RawDirectory, Pack, PackEnd };
inline constexpr std::array<std::string_view, 6> entryTypes{"Asset",        "Raw",  "AssetDirectory",
                                                            "RawDirectory", "Pack", "PackEnd"};

// Each names its folder on the server.
enum class Language { All = -1, ja, en, zh_hans, zh_hant, fr, it, de, es, nl, ko, pt, ru };
inline constexpr std::array<std::string_view, 12> languages{"ja", "en", "zh_hans", "zh_hant", "fr", "it",
                                                            "de", "es", "nl",      "ko",      "pt", "ru"};
inline constexpr std::string_view platform = "Android";

}  // namespace ZORNFW::Ab::Define
