#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace ZORNFW::Ab {

// Why a file of the bundle server can't be had.
class Exception : public std::runtime_error {
public:
    enum class Code { Unknown, FileIO, FileEOF, Timeout, Hash, Parse, Version };

    explicit Exception(Code code, const std::string& message = {})
        : std::runtime_error("[code:" + std::string(names[size_t(code)]) + "] " + message), code(code) {}

    Code code;

private:
    static constexpr std::string_view names[]{"Unknown", "FileIO", "FileEOF", "Timeout", "Hash", "Parse", "Version"};
};

}  // namespace ZORNFW::Ab
