#pragma once

#include <string>
#include <string_view>

namespace engine {

// The characters of a text; one for each byte that makes no sense is U+FFFD.
std::u32string decodeUtf8(std::string_view text);
std::string encodeUtf8(std::u32string_view characters);
// The 16-bit units that lengths and hashes count, where the server counts them too.
std::u16string toUtf16(std::string_view text);

}  // namespace engine
