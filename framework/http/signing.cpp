/*
 * Turns form fields into one signed hexadecimal text and back. Encrypt derives both the mask and
 * the signature from the fields, so equal input gives equal output, and Decrypt can check a text
 * by encrypting again.
 */
#include "framework/http/signing.h"

#include "engine/base/digest.h"

namespace ZORNFW::Http {

namespace {

constexpr size_t prefixLength = 8, signatureLength = 32;

// XOR undoes itself, so the same call masks and unmasks.
std::string masked(std::string text, std::string_view prefix) {
    const std::string mask = engine::md5(prefix);
    for (size_t i = 0; i < text.size(); ++i) text[i] ^= mask[i % mask.size()];
    return text;
}

}  // namespace

SigningTexts& signingTexts() {
    static SigningTexts texts;
    return texts;
}

std::string Encrypt(std::string_view fields, std::string_view key) {
    const std::string prefix = engine::md5(fields).substr(0, prefixLength / 2);
    // Takes characters 2 to 8: "abcdefghij" gives "cdefghi". Key and filler together need at least
    // two characters, or substr throws.
    const std::string signer = (std::string(key) + signingTexts().filler).substr(2, 7);
    const std::string signature = engine::md5(std::string(fields) + signer + signingTexts().suffix);
    return engine::hex(prefix + masked(std::string(fields), prefix) + signature);
}

std::string unscramble(std::string_view param) {
    if (param.size() < prefixLength + signatureLength) return {};
    const std::string prefix = engine::unhex(param.substr(0, prefixLength));
    // Of 60 digits, 20 are left, which make 10 bytes.
    return masked(engine::unhex(param.substr(prefixLength, param.size() - prefixLength - signatureLength)), prefix);
}

std::optional<std::string> Decrypt(std::string_view param, std::string_view key) {
    const std::string fields = unscramble(param);
    return Encrypt(fields, key) == param ? std::optional(fields) : std::nullopt;
}

}  // namespace ZORNFW::Http
