#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

namespace ZORNFW::Text {

// Something that is put into a text.
class Argument {
public:
    Argument(std::string text) : value_(std::move(text)) {}
    Argument(std::string_view text) : value_(std::string(text)) {}
    Argument(const char* text) : value_(std::string(text)) {}
    Argument(std::integral auto number) : value_(int64_t(number)) {}
    Argument(float number) : value_(number) {}
    Argument(double number) : value_(number) {}

    // As the format says (see Format); plain when it is empty. Texts take no format.
    std::string text(std::string_view format = {}) const;

private:
    std::variant<std::string, int64_t, float, double> value_;
};
using Arguments = std::initializer_list<Argument>;

// Puts arguments into a text by their numbers: "{0}", and with a width and a format "{0,5:000}". A brace is written
// twice. Formats are those of numbers: D3 (digits), x8 (hexadecimal), F1 (decimals), N0 (thousands apart), and patterns
// such as 000, 0.0# and #,0. Throws when the text asks for something that isn't there.
std::string Format(std::string_view text, Arguments arguments);

}  // namespace ZORNFW::Text
