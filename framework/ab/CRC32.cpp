#include "framework/ab/CRC32.h"

#include <zlib.h>

#include <charconv>
#include <fstream>

#include "engine/base/numbers.h"

namespace ZORNFW::Ab {

void CRC32::add(std::string_view bytes) {
    value_ = uint32_t(crc32_z(value_, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

uint32_t CRC32::GetHashUint(std::string_view bytes) {
    CRC32 sum;
    sum.add(bytes);
    return sum.value();
}

std::optional<uint32_t> CRC32::GetFileHashUint(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    char part[1 << 16];
    CRC32 sum;
    while (file) {
        file.read(part, sizeof part);
        sum.add({part, size_t(file.gcount())});
    }
    return file.eof() ? std::optional(sum.value()) : std::nullopt;
}

std::string CRC32::text(uint32_t value) {
    char digits[8];
    const auto end = std::to_chars(digits, std::end(digits), value, 16).ptr;
    std::transform(digits, end, digits, [](char digit) { return digit >= 'a' ? char(digit - 'a' + 'A') : digit; });
    return {digits, end};
}

std::optional<uint32_t> CRC32::parse(std::string_view text) {
    text = engine::trim(text);
    uint32_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

}  // namespace ZORNFW::Ab
