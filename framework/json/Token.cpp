/*
 * Turns a token's value into the bool, integer, double or text that a caller asks for. Each getter
 * switches on the kind of the token and reads only the member that belongs to it, while brackets
 * and the end fall through to the default and throw. Text values go through the helpers at the
 * top, which ignore blanks around the word or number and answer false or 0 for text that doesn't
 * fit as a whole.
 */
#include "framework/json/Token.h"

#include <charconv>

namespace ZORNFW::Common::Json {

namespace {

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view blanks = " \t\n\v\f\r";
    const auto begin = text.find_first_not_of(blanks);
    return begin == text.npos ? std::string_view() : text.substr(begin, text.find_last_not_of(blanks) + 1 - begin);
}

bool isTrue(std::string_view text) {
    constexpr std::string_view word = "true";
    text = trimmed(text);
    // Setting bit 0x20 turns a capital ASCII letter into its small one, so " TRUE " counts as
    // true, while "1" and "yes" don't.
    return std::equal(text.begin(), text.end(), word.begin(), word.end(),
                      [](char a, char b) { return (a | 0x20) == b; });
}

// 0 when the text isn't a number of this kind.
template <class Number>
Number toNumber(std::string_view text) {
    text = trimmed(text);
    // std::from_chars takes a minus but no plus, so one plus is dropped first. "+-5" keeps its
    // plus and so fails, instead of passing as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    Number value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The number has to reach the end of the text: "12" gives 12, but "12a" gives 0, and so does
    // "1.5" when a whole number is asked for. A number out of range gives 0 too.
    return error == std::errc() && end == text.data() + text.size() ? value : 0;
}

// Casting a double outside the range of int64_t is undefined, so such values are clamped before
// the cast. The limit is 2^63, one more than INT64_MAX. NaN fails every comparison and ends as 0.
int64_t truncated(double value) {
    constexpr double limit = 9223372036854775808.0;
    if (value >= limit) return INT64_MAX;
    return value > -limit ? int64_t(value) : value <= -limit ? INT64_MIN : 0;
}

std::string toText(double value) {
    char text[32];
    // Fifteen significant digits hide the rounding noise of binary fractions: 0.1 + 0.2 becomes
    // "0.3". The longest result, with sign, point and exponent, fits into the 32 characters.
    return {text, std::to_chars(text, std::end(text), value, std::chars_format::general, 15).ptr};
}

}  // namespace

void throwTypeMismatch() { throw std::runtime_error("Json Type Mismatch"); }

bool Token::GetBool() const {
    switch (type) {
        case Type::Invalid:
        case Type::Null:
            return false;
        case Type::Floating:
            return doubleValue != 0;
        case Type::Integer:
            return longValue != 0;
        case Type::String:
            return isTrue(stringValue);
        case Type::Boolean:
            return boolValue;
        default:
            throwTypeMismatch();
    }
}

int64_t Token::GetLong() const {
    switch (type) {
        case Type::Invalid:
        case Type::Null:
            return 0;
        case Type::Floating:
            return truncated(doubleValue);
        case Type::Integer:
            return longValue;
        case Type::String:
            return toNumber<int64_t>(stringValue);
        case Type::Boolean:
            return boolValue;
        default:
            throwTypeMismatch();
    }
}

double Token::GetDouble() const {
    switch (type) {
        case Type::Invalid:
        case Type::Null:
            return 0;
        case Type::Floating:
            return doubleValue;
        case Type::Integer:
            return double(longValue);
        case Type::String:
            return toNumber<double>(stringValue);
        case Type::Boolean:
            return boolValue;
        default:
            throwTypeMismatch();
    }
}

std::string Token::GetString() const {
    switch (type) {
        case Type::Invalid:
            return {};
        case Type::Null:
            return "null";
        case Type::Floating:
            return toText(doubleValue);
        case Type::Integer:
            return std::to_string(longValue);
        case Type::String:
            return stringValue;
        case Type::Boolean:
            return boolValue ? "true" : "false";
        default:
            throwTypeMismatch();
    }
}

}  // namespace ZORNFW::Common::Json
