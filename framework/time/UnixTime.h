#pragma once

#include <chrono>
#include <cstdint>
#include <string>

namespace ZORNFW::Common::Time {

enum class TimeLocale { Default = -1, JST, GMT, Local };

// Calendar dates as the player reads them, from Unix times in milliseconds. A date is for showing: what is due at some
// moment takes the Unix time itself.
namespace UnixTime {

using DateTime = std::chrono::local_time<std::chrono::milliseconds>;

inline TimeLocale defaultLocale = TimeLocale::JST;

DateTime ConvertDateTime(int64_t unixTime, TimeLocale locale = TimeLocale::Default);
int64_t ConvertUnixTime(DateTime time, TimeLocale locale = TimeLocale::Local);  // the way back
// Written as the format says: yyyy, MM, dd, HH, mm, ss. Empty for times that aren't above 0.
std::string ConvertDateTimeString(int64_t unixTime, std::string_view format, TimeLocale locale = TimeLocale::Default);

}  // namespace UnixTime
}  // namespace ZORNFW::Common::Time
