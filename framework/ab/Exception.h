#pragma once

#include <stdexcept>
#include <string>

namespace ZORNFW::Ab {

// Why a file of the bundle server can't be had.
class Exception : public std::runtime_error {
public:
    enum class Code { Unknown, FileIO, FileEOF, Timeout, Hash, Parse, Version };

    explicit Exception(Code code, const std::string& message = {}) : std::runtime_error(message), code(code) {}

    Code code;
};

}  // namespace ZORNFW::Ab
