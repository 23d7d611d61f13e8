#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Color.h"

// How the game writes times and names, all over its screens. Times are in milliseconds.
namespace Ashgrove::Common::Static {

// A moment of the game's clock, such as "yyyy/MM/dd HH:mm", in Japanese time.
std::string TimeToString(int64_t time, std::string_view format);

// The letters say what is shown of a remaining time: days, hours, minutes and seconds.
enum class TimeFormat { DHHMMSS, HHMMSS, MMSS, HHMM, D, SS };
std::string RestTimeToString(int64_t time, TimeFormat format);
constexpr bool IsRestTimeOneDay(int64_t time) { return time >= 86'400'000; }
constexpr bool IsRestTimeOneMin(int64_t time) { return time >= 60'000; }

// Of the body, from 1 head to 5 leg; empty for others.
std::string GetMagatamaPartName(int part);
std::string GetDevilModelPath(std::string_view name);

// From red in the highest byte to alpha in the lowest.
engine::Color IntToColor(uint32_t value);

}  // namespace Ashgrove::Common::Static
