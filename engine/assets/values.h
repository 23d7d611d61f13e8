#pragma once

#include <concepts>
#include <functional>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <memory>
#include <string>

#include "engine/base/numbers.h"

namespace engine {

struct Color;
class Curve;
class RenderTexture;
struct Sprite;
class Texture;

// How templates write a value: readValue says whether the text fits. An enumeration names its values in order by a
// function beside it:
//
//     constexpr std::string_view valueNames(Side) { return "left, right"; }
bool readValue(std::string_view text, bool& value);  // true or false
bool readValue(std::string_view text, std::string& value);
bool readValue(std::string_view text, glm::vec2& value);  // "1,2", or "1" for both
bool readValue(std::string_view text, glm::vec3& value);
bool readValue(std::string_view text, glm::vec4& value);
bool readValue(std::string_view text, std::vector<glm::vec2>& value);  // "0,0 10,0 5,8"
bool readValue(std::string_view text, Color& value);  // "#rrggbb", "#rrggbbaa", or the theme's "gold" or "gold 50%"
bool readValue(std::string_view text, Curve& value);
bool readValue(std::string_view text, std::shared_ptr<Sprite>& value);  // by its name in the resources
bool readValue(std::string_view text, std::shared_ptr<Texture>& value);

// On the canvas, rotate="15" turns in its plane and scale="2,1" leaves depth alone: the same with all three numbers.
std::string inSpace(std::string_view property, std::string_view value);

template <class T>
requires std::is_arithmetic_v<T>
bool readValue(std::string_view text, T& value) {
    const auto number = parseNumber<T>(text);
    if (number) value = *number;
    return number.has_value();
}

template <class T>
requires std::is_enum_v<T>
bool readValue(std::string_view text, T& value) {
    if constexpr (requires { valueNames(value); }) {
        const auto names = split(valueNames(value), ',');
        const auto found = std::ranges::find(names, text);
        if (found != names.end()) value = T(found - names.begin());
        return found != names.end();
    } else {
        int number = 0;
        const bool fits = readValue(text, number);
        if (fits) value = T(number);
        return fits;
    }
}

template <class T>
concept TemplateValue = requires(T& value) {
    readValue(std::string_view(), value);
};

// Reads a text once, for use as often as needed; none when it doesn't fit. What is read from the resources is looked up
// at each use, so that templates hold no pictures or models that nobody sees.
template <class T>
std::function<T()> valueFrom(std::string_view text) {
    T value{};
    if (!readValue(text, value)) return {};
    if constexpr (requires { typename T::element_type; })
        return [name = std::string(text)] {
            T value{};
            readValue(name, value);
            return value;
        };
    else
        return [value] { return value; };
}

// What clips move, as up to four numbers.
glm::vec4 toNumbers(const Color& value);
void fromNumbers(const glm::vec4& numbers, Color& value);
inline glm::vec4 toNumbers(glm::vec2 value) { return {value, 0, 0}; }
inline void fromNumbers(const glm::vec4& numbers, glm::vec2& value) { value = {numbers.x, numbers.y}; }
inline glm::vec4 toNumbers(glm::vec3 value) { return {value, 0}; }
inline void fromNumbers(const glm::vec4& numbers, glm::vec3& value) { value = glm::vec3(numbers); }
inline glm::vec4 toNumbers(glm::vec4 value) { return value; }
inline void fromNumbers(const glm::vec4& numbers, glm::vec4& value) { value = numbers; }
template <class T>
requires std::is_arithmetic_v<T> glm::vec4 toNumbers(T value) { return {float(value), 0, 0, 0}; }
template <class T>
requires std::is_arithmetic_v<T>
void fromNumbers(const glm::vec4& numbers, T& value) {
    value = std::is_same_v<T, bool> ? T(numbers.x >= 0.5f) : T(numbers.x);
}

template <class T>
concept MovableValue = requires(T& value) {
    fromNumbers(toNumbers(value), value);
};

}  // namespace engine
