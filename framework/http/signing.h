#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace ZORNFW::Http {

// What client and server both know beside the key; set once at the start.
struct SigningTexts {
    std::string filler;  // makes short keys long enough
    std::string suffix;
};
SigningTexts& signingTexts();

// A message's form fields, scrambled and signed: 4 bytes that make the mask, the masked fields, and the signature, all
// in hexadecimal.
std::string Encrypt(std::string_view fields, std::string_view key);
// The other way round; none when the text was scrambled or signed in any other way.
std::optional<std::string> Decrypt(std::string_view param, std::string_view key);

// The fields as Decrypt would return them, before anybody knows whose key to check them with.
std::string unscramble(std::string_view param);

}  // namespace ZORNFW::Http
