#include "engine/base/digest.h"

#include <openssl/evp.h>

#include <charconv>

namespace engine {
namespace {

std::string digestOf(std::string_view data, const EVP_MD* kind) {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!EVP_Digest(data.data(), data.size(), reinterpret_cast<unsigned char*>(digest.data()), &size, kind, nullptr))
        throw std::runtime_error("this machine lacks a kind of digest");
    digest.resize(size);
    return digest;
}

}  // namespace

std::string md5(std::string_view data) { return digestOf(data, EVP_md5()); }
std::string sha256(std::string_view data) { return digestOf(data, EVP_sha256()); }

std::string hex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const char byte : bytes) {
        text += digits[uint8_t(byte) >> 4];
        text += digits[uint8_t(byte) & 15];
    }
    return text;
}

std::string unhex(std::string_view digits) {
    std::string bytes(digits.size() / 2, '\0');
    for (size_t i = 0; i < bytes.size(); ++i) {
        uint8_t byte = 0;
        const char* pair = digits.data() + i * 2;
        if (std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2) return {};
        bytes[i] = char(byte);
    }
    return digits.size() % 2 ? std::string() : bytes;
}

std::string fromBase64(std::string_view text) {
    std::string bytes(text.size() / 4 * 3, '\0');
    const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                     reinterpret_cast<const unsigned char*>(text.data()), int(text.size()));
    if (size < 0) return {};
    // The padding counts as zeros.
    const size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    bytes.resize(size_t(size) - padding);
    return bytes;
}

std::string toBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(size_t(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                       reinterpret_cast<const unsigned char*>(bytes.data()), int(bytes.size()))));
    return text;
}

}  // namespace engine
