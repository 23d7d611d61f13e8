#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace ZORNFW::Ab {

// The checksum by which files of the bundle server are known.
class CRC32 {
public:
    void add(std::string_view bytes);
    uint32_t value() const { return value_; }

    static uint32_t GetHashUint(std::string_view bytes);
    // None when the file can't be read. May be called from any thread.
    static std::optional<uint32_t> GetFileHashUint(const std::filesystem::path& file);

    // Upper-case hexadecimal, without leading zeros.
    static std::string text(uint32_t value);
    // None when the text is no hexadecimal number of at most 32 bits; white space around it is allowed.
    static std::optional<uint32_t> parse(std::string_view text);

private:
    uint32_t value_ = 0;
};

}  // namespace ZORNFW::Ab
