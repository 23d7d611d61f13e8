#pragma once

#include <charconv>
#include <optional>
#include <string_view>
#include <vector>

namespace engine {

std::string_view trim(std::string_view text);
// The parts between separators, without the blanks around them; an empty text has none.
std::vector<std::string_view> split(std::string_view text, char separator);

// A whole text as a number, with a point whatever the locale; none when it is anything else.
template <class T>
std::optional<T> parseNumber(std::string_view text) {
    text = trim(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}
std::optional<std::vector<float>> parseNumbers(std::string_view text, char separator = ',');

}  // namespace engine
