#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string md5(std::string_view data);         // 16 bytes
std::string sha256(std::string_view data);      // 32 bytes
std::string hex(std::string_view bytes);        // two lowercase digits a byte
std::string fromBase64(std::string_view text);  // empty when the text isn't Base64
std::string toBase64(std::string_view bytes);
std::string unhex(std::string_view digits);  // empty when the text isn't hexadecimal

}  // namespace engine
