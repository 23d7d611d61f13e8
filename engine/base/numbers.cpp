/*
 * Cuts text into trimmed views and reads floats from them. parseNumbers takes its parts from
 * split, and a single part that isn't a number leaves the caller with no list at all.
 */
#include "engine/base/numbers.h"

namespace engine {

std::string_view trim(std::string_view text) {
    const auto first = text.find_first_not_of(" \t\r\n");
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(" \t\r\n") + 1 - first);
}

std::vector<std::string_view> split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    text = trim(text);
    while (!text.empty()) {
        const auto end = text.find(separator);
        parts.push_back(trim(text.substr(0, end)));
        // A separator at the very end adds no part, but others can leave empty ones: "1,,2," gives
        // "1", "" and "2".
        text = end == text.npos ? std::string_view() : trim(text.substr(end + 1));
    }
    return parts;
}

std::optional<std::vector<float>> parseNumbers(std::string_view text, char separator) {
    std::vector<float> numbers;
    for (const std::string_view part : split(text, separator)) {
        const auto number = parseNumber<float>(part);
        if (!number) return {};
        numbers.push_back(*number);
    }
    return numbers;
}

}  // namespace engine
