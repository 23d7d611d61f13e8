/*
 * Turns Unix milliseconds into local dates and back by adding or taking away a zone's offset, and
 * writes dates out by a pattern.
 */
#include "framework/time/UnixTime.h"

#include <ctime>

namespace ZORNFW::Common::Time::UnixTime {
namespace {

std::chrono::seconds offset(int64_t unixTime, TimeLocale locale) {
    if (locale == TimeLocale::GMT) return {};
    if (locale != TimeLocale::Local) return std::chrono::hours(9);
    const std::time_t seconds = unixTime / 1000;
    std::tm local{};
    tzset();  // the device may have changed its zone meanwhile
    localtime_r(&seconds, &local);
    // Includes daylight saving time, so the offset depends on the moment asked for.
    return std::chrono::seconds(local.tm_gmtoff);
}

}  // namespace

DateTime ConvertDateTime(int64_t unixTime, TimeLocale locale) {
    if (locale == TimeLocale::Default) locale = defaultLocale;
    return DateTime(std::chrono::milliseconds(unixTime) + offset(unixTime, locale));
}

int64_t ConvertUnixTime(DateTime time, TimeLocale locale) {
    if (locale == TimeLocale::Default) locale = defaultLocale;
    // The offset belongs to a Unix time that isn't known yet, so the local time stands in for it
    // first and the guess corrects that. Where clocks go from +1 to +2 hours at 01:00 GMT, local
    // 01:30 first finds +2 and the guess 23:30, which finds +1 and gives 00:30.
    const auto guess = time.time_since_epoch() - offset(time.time_since_epoch().count(), locale);
    return (time.time_since_epoch() - offset(guess.count(), locale)).count();
}

std::string ConvertDateTimeString(int64_t unixTime, std::string_view format, TimeLocale locale) {
    if (unixTime <= 0) return {};
    const DateTime time = ConvertDateTime(unixTime, locale);
    // Rounds down even before 1970, so the time of day is never negative.
    const auto midnight = std::chrono::floor<std::chrono::days>(time);
    const std::chrono::year_month_day date(midnight);
    const std::chrono::hh_mm_ss clock(time - midnight);
    const std::pair<std::string_view, int64_t> parts[] = {
        {"yyyy", int(date.year())},    {"MM", unsigned(date.month())},  {"dd", unsigned(date.day())},
        {"HH", clock.hours().count()}, {"mm", clock.minutes().count()}, {"ss", clock.seconds().count()},
    };
    std::string text;
    while (!format.empty()) {
        const auto part = std::ranges::find_if(parts, [&](const auto& p) { return format.starts_with(p.first); });
        if (part == std::end(parts)) {
            text += format.front();
            format.remove_prefix(1);
            continue;
        }
        const std::string digits = std::to_string(part->second);
        // Minute 5 becomes 05; the min keeps the unsigned difference from wrapping for longer
        // numbers.
        text.append(part->first.size() - std::min(part->first.size(), digits.size()), '0').append(digits);
        format.remove_prefix(part->first.size());
    }
    return text;
}

}  // namespace ZORNFW::Common::Time::UnixTime
