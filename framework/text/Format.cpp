/*
 * Fills numbered places in a text with arguments and shapes numbers by short formats or patterns.
 * Format parses each place and asks the Argument for its text, which goes through write or
 * hexadecimal when a format is given. Both kinds of decimal format end up as a Shape, which shaped
 * carries out. Whatever doesn't fit ends in fail, which throws.
 */
#include "framework/text/Format.h"

#include <charconv>
#include <cmath>
#include <stdexcept>

#include "engine/base/numbers.h"
#include "engine/base/utf8.h"

namespace ZORNFW::Text {
namespace {

[[noreturn]] void fail(std::string_view text) {
    throw std::invalid_argument("the arguments don't fit the text \"" + std::string(text) + "\"");
}

std::string digits(auto number, auto... how) {
    char buffer[400];
    return {buffer, std::to_chars(buffer, std::end(buffer), number, how...).ptr};
}

// How many digits a number has, on both sides of its point.
struct Shape {
    // whole and least are minimums, filled up with zeros; most is the limit to which the number is
    // rounded.
    int whole = 1, least = 0, most = 0;
    bool thousands = false;
};

std::string shaped(double value, const Shape& shape) {
    const double scale = std::pow(10.0, shape.most);
    // With two decimals, 0.125 becomes 12.5, then 13, then 0.13, where to_chars alone would give
    // 0.12. Very large values skip this step, as a double has hardly any decimals left there.
    const double scaled = std::abs(value) * scale;
    // Halves are rounded up, as people do.
    std::string text =
        digits(scaled < 1e15 ? std::round(scaled) / scale : std::abs(value), std::chars_format::fixed, shape.most);
    auto point = std::min(text.find('.'), text.size());
    // Takes zeros off the end down to the least decimals, and the point too if none are left: 1.50
    // becomes 1.5 under "0.0#", and 2.00 becomes 2 under "0.##". Without a point nothing is taken,
    // so 100 stays 100.
    for (size_t least = point + (shape.least > 0 ? shape.least + 1 : 0);
         text.size() > least && (text.back() == '0' || text.back() == '.');)
        text.pop_back();
    // A pattern without a 0 before the point drops a lone zero there: 0.5 under "#.0" is ".5".
    if (text.starts_with('0') && shape.whole == 0) text.erase(0, 1), --point;
    if (int(point) < shape.whole) text.insert(0, shape.whole - point, '0'), point = shape.whole;
    if (shape.thousands)
        for (int i = int(point) - 3; i > 0; i -= 3) text.insert(i, ",");
    // The sign is decided after rounding, so that -0.001 with two decimals gives 0.00 and not
    // -0.00.
    const bool isZero = text.find_first_of("123456789") == text.npos;
    return value < 0 && !isZero ? "-" + text : text;
}

// A pattern such as "#,##0.0#"
std::optional<Shape> readPattern(std::string_view pattern) {
    if (pattern.find_first_not_of("0#,.") != pattern.npos) return {};
    const auto point = std::min(pattern.find('.'), pattern.size());
    const std::string_view whole = pattern.substr(0, point), decimals = pattern.substr(point);
    // "#,##0.0#" gives at least 1 whole digit, 1 to 2 decimals and thousands apart. The decimals
    // still include their point, hence the - 1.
    return Shape{int(std::ranges::count(whole, '0')), int(std::ranges::count(decimals, '0')),
                 int(decimals.empty() ? 0 : decimals.size() - 1), whole.find(',') != whole.npos};
}

std::string write(double value, std::string_view format) {
    const std::string_view count = format.substr(1);
    const int digitsAsked = engine::parseNumber<int>(count).value_or(-1);
    // A letter alone counts too: F means two decimals and D one digit. A pattern such as "000"
    // also gets in here, since "00" is a number, and leaves through the default case.
    if (count.empty() || digitsAsked >= 0) {
        const int decimals = digitsAsked < 0 ? 2 : std::min(digitsAsked, 99);
        switch (format.front()) {
            case 'D':
            case 'd':
                return shaped(value, {std::clamp(digitsAsked, 1, 99)});
            case 'F':
            case 'f':
                return shaped(value, {1, decimals, decimals});
            case 'N':
            case 'n':
                return shaped(value, {1, decimals, decimals, true});
            default:
                break;
        }
    }
    const auto pattern = readPattern(format);
    if (!pattern) fail(format);
    return shaped(value, *pattern);
}

std::string hexadecimal(int64_t value, std::string_view format) {
    // A negative 32-bit number has eight digits.
    std::string text = digits(value < 0 && value >= INT32_MIN ? uint32_t(value) : uint64_t(value), 16);
    if (format.front() == 'X') std::ranges::transform(text, text.begin(), [](char c) { return char(std::toupper(c)); });
    const size_t width = std::clamp(engine::parseNumber<int>(format.substr(1)).value_or(1), 0, 99);
    // 255 with x8 gives 000000ff. The inner minimum keeps the subtraction from wrapping around
    // when the text is longer than the width.
    return std::string(width - std::min(width, text.size()), '0') + text;
}

}  // namespace

std::string Argument::text(std::string_view format) const {
    if (const auto* text = std::get_if<std::string>(&value_)) return *text;
    if (const auto* whole = std::get_if<int64_t>(&value_)) {
        if (format.empty()) return std::to_string(*whole);
        if (format.front() == 'x' || format.front() == 'X') return hexadecimal(*whole, format);
        // Only whole numbers up to 2^53 are all exact as a double; the plain and hexadecimal forms
        // above keep every digit.
        return write(double(*whole), format);
    }
    // A float is written as a float, since 0.1f turned into a double would show digits that nobody
    // meant.
    if (const auto* number = std::get_if<float>(&value_))
        return format.empty() ? digits(*number) : write(*number, format);
    const double number = std::get<double>(value_);
    return format.empty() ? digits(number) : write(number, format);
}

std::string Format(std::string_view text, Arguments arguments) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (c != '{' && c != '}') {
            result += c;
            continue;
        }
        if (text.substr(i + 1).starts_with(c)) {
            result += c;
            ++i;
            continue;
        }
        const auto end = text.find('}', i);
        if (c == '}' || end == text.npos) fail(text);
        const std::string_view item = text.substr(i + 1, end - i - 1);
        // In "0,5:000" the index is 0, the width 5 and the format 000, so 7 becomes two blanks and
        // 007. A comma behind the colon belongs to the pattern, as in "0:#,0".
        const auto colon = std::min(item.find(':'), item.size()), comma = std::min(item.find(','), colon);
        const auto index = engine::parseNumber<size_t>(item.substr(0, comma));
        if (!index || *index >= arguments.size()) fail(text);
        const std::string value = arguments.begin()[*index].text(item.substr(std::min(colon + 1, item.size())));
        const auto width = comma == colon ? 0 : engine::parseNumber<int>(item.substr(comma + 1, colon - comma - 1));
        if (!width) fail(text);
        // Counted in UTF-16 units and not in bytes, so a Japanese letter that takes three bytes in
        // UTF-8 counts as one. A value longer than the width isn't cut.
        const int missing = std::abs(*width) - int(engine::toUtf16(value).size());
        const std::string blanks(std::clamp(missing, 0, 1000), ' ');
        // A positive width puts the blanks in front, a negative one behind.
        result += *width > 0 ? blanks + value : value + blanks;
        i = end;
    }
    return result;
}

}  // namespace ZORNFW::Text
