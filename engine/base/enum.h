#pragma once

#include <string_view>

// An enum class whose values templates can name: ENUM(Side, Left, Right)
#define ENUM(Name, ...)              \
    enum class Name { __VA_ARGS__ }; \
    constexpr std::string_view valueNames(Name) { return #__VA_ARGS__; }
